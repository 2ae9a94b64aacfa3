using System.Collections;

namespace Game;

/// <summary>
/// The timed display of one skill or item use. BattleMagicInfo.Schedule.cs puts it together; this part loads what it needs and
/// plays it.
/// </summary>
public partial class BattleMagicInfo
{
    private const string Loading = "等待加载资源";
    private const string Loaded = Loading + "\n完成";

    // What a caught stray and its lantern show.
    private static readonly uint[] catchEffects = [1000008, 1000007, 1000009];
    private static readonly uint[] catchAnimations = [2005, 2004];

    private readonly List<SkillDisplay_Base> m_displayList = [];
    private readonly List<SkillDisplay_Cast_Event> m_damageList = [];
    private CfgMagicTemplete? m_SkillDef;
    private List<QVResourceBase>? mCatchPetRes;
    private uint m_skillID;
    private float m_curRunTime;
    private bool m_isActive;

    /// <summary>Everybody who is hit, in the server's order.</summary>
    public readonly List<uint> mTargetList = [];

    /// <summary>Whose place is that of the skill.</summary>
    public uint targetBattleID;

    public bool isLucky { get; set; }

    public uint attackID { get; set; }

    public uint mainTargetID { get; set; }

    /// <summary>3 is an item use.</summary>
    public uint SkillAction { get; set; } = 1;

    /// <summary>Skill or item type.</summary>
    public uint SkillTypeID { get; set; }

    /// <summary>Seconds until the display is over.</summary>
    public float skillTotalTime { get; set; }

    public List<string> BattleReport { get; } = [];

    /// <summary>What happens to several combatants at once, for scripts to show.</summary>
    public BuffDisplayMulti? m_buffDisplayMulti { get; private set; }

    public uint skillID
    {
        get => m_skillID;
        set
        {
            if (value == 0)
                return;
            m_skillID = value;
            m_SkillDef = GameInstance.model.magics.GetSkillCfg(value);
        }
    }

    public CfgMagicTemplete? skillDef
    {
        get => m_SkillDef ??= m_skillID == 0 ? null : GameInstance.model.magics.GetSkillCfg(m_skillID);
        set => m_SkillDef = value;
    }

    public BattleCharacter? attacker => Battle.GetBattleObjectByID(attackID);

    /// <summary>Only while it stands on the stage.</summary>
    public BattleCharacter? mainTarget => Stage.GetBattleObjectByID(mainTargetID);

    public BattlePosInfo? targetBattlePos => Stage.GetBattleObjectByID(targetBattleID)?.curBattlePos;

    /// <summary>Who sent the user into battle, or the user's own name.</summary>
    public string trainerName => (Battle.GetObjectDataByID(attackID)?.belongObj is { } team ? team.trainerName : attacker?.Name) ?? "";

    private static BattleModel Battle => GameInstance.model.battle;

    private static BattleDisplayerMgr Stage => BattleDisplayerMgr.instance;

    public void AddBattleReport(uint key, params object?[] args) =>
        BattleReport.Add(GameInstance.strConfgis.cfgStringMgr.GetConfig(key) is { } text ? StringHelper.Format(text.Content, args) : key.ToString());

    public void AddBattleReport(string format, params object?[] args) => BattleReport.Add(StringHelper.Format(format, args));

    public void InitBuffDisplayMulti(List<PB_SameTimeBuffEffect> mul) => m_buffDisplayMulti = new BuffDisplayMulti(mul);

    // ---- before it is seen ----

    public IEnumerator NeedLoadResource() => Load(skillDef?.NeedLoadResource() ?? []);

    /// <summary>The same for items, which may draw a stray into a lantern.</summary>
    public IEnumerator NeedLoadCatchPetRes()
    {
        mCatchPetRes ??= ListCatchResources();
        mCatchPetRes.ForEach(static resource => ResourceManager.LoadResourceByRes(resource, null));
        yield return Lifetimes.Battle.Start(Load(mCatchPetRes));
        yield return null;
    }

    /// <summary>Starts the skill's camera and ends when the skill may begin; the camera plays on.</summary>
    public IEnumerator PlayCamera()
    {
        if (skillDef?.cfgMagicEffect is not { } effect || attacker is not { } user)
            yield break;
        if (BattleHelper.GetFightCameraID(effect) is not 0 and var camera)
            Lifetimes.Battle.Start(BattleHelper.PlayCameraAni(camera, user, mainTarget, effect.AttackAnim, true, true));
        if (effect.CameraAheadTime > 0)
            yield return Wait.Seconds(effect.CameraAheadTime);
    }

    // ---- while it is seen ----

    public void Start()
    {
        if (skillDef?.cfgMagicEffect is not { } effect || attacker is not { } user)
        {
            // Nothing to see must not take for ever.
            m_curRunTime = skillTotalTime;
            return;
        }
        m_curRunTime = 0;
        m_isActive = true;
        m_displayList.ForEach(static item => item.IsPlayed = false);
        Log.Write(LogLevel.INFO, "开始播放动画{0},{1}", [effect.AttackAnim, effect.AttackAnimSpeed]);
        Face(user, effect.HitEffectDir == 1);
        user._playAnimation((EAnimName)effect.AttackAnim, effect.AttackAnimSpeed, false);
        user._playAnimation(EAnimName.Idle, 1, true);
        if (effect.AttackAct == 0)
            return;
        ResourceManager.LoadResource(ResourceAnimation.ResTypeName, (uint)effect.AttackAct, entry =>
        {
            if (entry.res is AnimationClip clip)
                user.PlayAction(clip);
        });
    }

    /// <summary>One frame: starts what is due.</summary>
    public void Breath()
    {
        if (!m_isActive)
            return;
        var (runTime, deltaTime) = (m_curRunTime, Clock.Delta);
        // First, so that an item with a fault can't make time stand still.
        m_curRunTime += deltaTime;
        foreach (var item in m_displayList)
            item.UpdateSkillDisplay(runTime, deltaTime);
    }

    public bool IsEnd() => m_curRunTime >= skillTotalTime;

    public void End()
    {
        // A hit at the very end, or one that nothing was shown of, still counts.
        foreach (var hit in m_damageList)
        {
            if (!hit.IsPlayed)
                hit.CreateSkillDisplay();
        }
        if (attacker is { curBattlePos: { } from } user)
        {
            user.Direction = Stage.GetFighterDir((uint)from.Group);
            Stage.SetGridEffectDir((uint)from.Group, from.Position, user.Direction);
        }
        if (mainTarget?.curBattlePos is { } to)
            Stage.SetGridEffectDir((uint)to.Group, to.Position, Stage.GetFighterDir((uint)to.Group));
    }

    /// <summary>Turns the user towards a lone target of the other side, and the target's mark towards the user or straight ahead.</summary>
    private void Face(BattleCharacter user, bool isTargetTurned)
    {
        if (mTargetList.Count != 1 || mainTarget is not { curBattlePos: { } to } target || user.curBattlePos is not { } from || from.Group == to.Group
            || Stage.GetGridTrans(user) is not { } userMark || Stage.GetGridTrans(target) is not { } targetMark)
        {
            return;
        }
        Stage.GridEffectRotato((uint)from.Group, from.Position, targetMark.Position);
        user.Direction = Stage.GetEffectGridDir((uint)from.Group, from.Position);
        if (isTargetTurned)
            Stage.GridEffectRotato((uint)to.Group, to.Position, userMark.Position);
        else
            Stage.SetGridEffectDir((uint)to.Group, to.Position, Stage.GetFighterDir((uint)to.Group));
    }

    private static IEnumerator Load(List<QVResourceBase> resources)
    {
        FightUIManage.instance.FightDetaileText = Loading;
        foreach (var resource in resources)
        {
            while (!resource.IsToAssets)
                yield return null;
        }
        FightUIManage.instance.FightDetaileText = Loaded;
    }

    private List<QVResourceBase> ListCatchResources()
    {
        var list = new List<QVResourceBase>();
        foreach (var id in catchEffects)
            ResourceManager.AddResToList(ResourceEffect.ResTypeName, id, list);
        if (skillDef?.cfgMagicEffect is { } effect)
        {
            ResourceManager.AddResToList(ResourceAnimation.ResTypeName, effect.HitActionID, list);
            BattleHelper.GetFightListResBase(BattleHelper.GetFightCameraID(effect), list);
        }
        foreach (var id in catchAnimations)
            ResourceManager.AddResToList(ResourceAnimation.ResTypeName, id, list);
        if (GameInstance.confgis.cfgSkillBookMgr.GetConfig(SkillTypeID) is { } item)
            ResourceManager.AddResToList(ResourceEffect.ResTypeName, item.lookface, list);
        return list;
    }
}
