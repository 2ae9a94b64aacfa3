namespace Game;

// A mark on the ground under each place to fight from. Cameras and skills take their bearings from the marks.
public partial class BattleDisplayerMgr
{
    private const uint GRID_EFFECT_ID = 1000001;

    private readonly QVG3dEffect?[,] m_EffectList = new QVG3dEffect?[(int)EBattleGroupType.eBattleGroup_End, BattleDefine.BATTLE_POS_COUNT];
    private QVG3dEffect? mTmpEffect;

    /// <summary>Marks the places of both sides, each side in its formation.</summary>
    public void ShowGrid(IReadOnlyDictionary<EBattleGroupType, uint> formations)
    {
        DestoryGrid();
        foreach (var group in (ReadOnlySpan<EBattleGroupType>)[EBattleGroupType.eBattleGroup_Left, EBattleGroupType.eBattleGroup_Right])
        {
            var formation = formations.GetValueOrDefault(group, DefaultFormation);
            for (var index = 1u; index < BattleDefine.BATTLE_POS_COUNT; index++)
            {
                m_EffectList[(int)group, index] = new QVG3dEffect(GRID_EFFECT_ID)
                {
                    Position = GetFighterPos((uint)group, index, formation),
                    Direction = GetFighterDir((uint)group),
                };
            }
        }
        mTmpEffect = new QVG3dEffect(GRID_EFFECT_ID);
    }

    public void DestoryGrid()
    {
        foreach (var mark in m_EffectList)
            mark?.Destroy();
        Array.Clear(m_EffectList);
        mTmpEffect?.Destroy();
        mTmpEffect = null;
    }

    /// <summary>One more mark, for whoever needs a place of their own.</summary>
    public QVG3dEffect? GetTmpEffect() => mTmpEffect;

    public QVG3dEffect? GetEffectGrid(uint group, uint index) => BattlePosInfo.IsValid(group, index) ? m_EffectList[group, index] : null;

    /// <summary>The mark under a combatant.</summary>
    public SceneObject? GetGridTrans(BattleCharacter? character) => character?.curBattlePos is { } place
        ? GetEffectGrid((uint)place.Group, place.Position)?.m_gameObject.Alive()
        : null;

    public SceneObject? GetGridTrans(uint id) => GetGridTrans(GetBattleObjectByID(id));

    /// <summary>Turns a mark towards a point.</summary>
    public void GridEffectRotato(uint group, uint index, Vector3 point)
    {
        if (GetEffectGrid(group, index) is { m_gameObject: { IsDestroyed: false } mark } effect)
            effect.Direction = DirectionHelper.Rotato(mark, point);
    }

    public void SetGridEffectDir(uint group, uint index, Vector3 direction)
    {
        if (GetEffectGrid(group, index) is { } effect)
            effect.Direction = direction;
    }

    public Vector3 GetEffectGridDir(uint group, uint index) => GetEffectGrid(group, index)?.Direction ?? Vector3.One;

    /// <summary>The way from one mark to another.</summary>
    public Vector3 GetEffectGridRelativeDir(uint fromGroup, uint fromIndex, uint toGroup, uint toIndex) =>
        GetEffectGrid(fromGroup, fromIndex) is { } from && GetEffectGrid(toGroup, toIndex) is { } to ? to.Position - from.Position : Vector3.One;
}
