namespace Game;

/// <summary>One team: the combatants of one owner.</summary>
public class SC_SingleBattleObjectData
{
    private const uint FirstWild = 10000;
    private const uint LastWild = 19999;
    private const uint FirstTrainer = 20000;
    private const uint FirstPlayer = 1000000;

    /// <summary>Between the combatant ids of copied teams.</summary>
    private const uint CopyIdStep = 100;

    private BattlePosInfo? m_battlePosInfo;

    public uint ownerID;
    public string? trainerName;
    public uint modelID = 3005;

    /// <summary>The combatant that fights first, 0 while its owner must choose.</summary>
    public uint idFightEud;

    /// <summary>The combatant that stands on the stage already when a client joins a running battle.</summary>
    public uint ImmediatelyEud;

    public bool isSelf;
    public string? teamColor;

    /// <summary>The team's place on its side.</summary>
    public uint pos;

    public uint firstEudemonID;
    public bool isShowChangeEudemon;
    public EudAppearType appearType;
    public uint formationID = 1;
    public List<SingleObjectData> signalObjData = [];

    public byte ucCamp => signalObjData is [var first, ..] ? (byte)first.groupType : (byte)0;

    public byte serPos => signalObjData is [var first, ..] ? first.ucPosition : (byte)0;

    public bool isWild => ownerID is >= FirstWild and <= LastWild;

    public bool isNpcTrainer => ownerID is >= FirstTrainer and <= FirstPlayer;

    public bool isPlayer => ownerID >= FirstPlayer;

    /// <summary>Kept from the first valid answer on, so it is asked only once place and formation are settled.</summary>
    public BattlePosInfo? battlePosInfo => m_battlePosInfo ??= BattlePosInfo.Create(ucCamp, pos, formationID);

    public static SC_SingleBattleObjectData Read(ByteBuffer body)
    {
        var team = new SC_SingleBattleObjectData { ownerID = body.readUint(), idFightEud = body.readUint() };
        for (var left = body.readByte(); left > 0; left--)
        {
            var combatant = SingleObjectData.Read(body);
            combatant.belongObj = team;
            team.signalObjData.Add(combatant);
        }
        return team;
    }

    /// <summary>Copies the team into one that stands elsewhere, with combatants and skills of its own.</summary>
    public void CopyTo(SC_SingleBattleObjectData target)
    {
        target.trainerName = trainerName;
        target.modelID = modelID;
        target.idFightEud = idFightEud;
        target.isSelf = isSelf;
        target.teamColor = teamColor;
        target.appearType = appearType;
        target.formationID = formationID;
        var idOffset = target.pos * CopyIdStep;
        target.ImmediatelyEud = ImmediatelyEud + idOffset;
        foreach (var combatant in signalObjData)
        {
            var copy = new SingleObjectData();
            combatant.CopyTo(copy);
            copy.idRole += idOffset;
            foreach (var (index, skill) in combatant.tMagicInfo)
            {
                var skillCopy = new SC_BattleMagicData
                {
                    idMagicType = skill.idMagicType,
                    ucCurUseTimes = skill.ucCurUseTimes,
                    ucMaxUseTimes = skill.ucMaxUseTimes,
                };
                copy.tMagicInfo.Add(index, skillCopy);
                GameInstance.model.battleMagic.AddMagic(copy.idRole, skillCopy);
            }
            copy.belongObj = target;
            target.signalObjData.Add(copy);
        }
    }

    public override string ToString() =>
        $"出战组信息: ownerID:{ownerID} trainerName:{trainerName} idFightEud:{idFightEud}signalObjData.count: {signalObjData.Count}";

    public string ToSaveString() =>
        BattleText.Save(ownerID, idFightEud, signalObjData.Count) + string.Concat(signalObjData.Select(static data => data.ToSaveString()));
}
