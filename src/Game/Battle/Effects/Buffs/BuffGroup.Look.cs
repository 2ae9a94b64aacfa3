namespace Game;

// What buffs do to the looks of their owner. Of several that change the model the most important one shows.
public partial class BuffGroup
{
    private const int ColorDigits = 6;

    /// <summary>The order changes with id and rows: an item leaves the set before these change.</summary>
    private readonly SortedSet<BuffItem> m_ModelBuff = new(new BuffModelCmp());

    /// <summary>The buff whose model is shown.</summary>
    private BuffItem? m_curModelBuff;

    /// <summary>As they came: of those that change the colour or the size, the last one shows.</summary>
    private readonly List<CfgBuffEffect> looks = [];

    /// <summary>What the buffs make of the owner's size; null while none changes it.</summary>
    internal float? Size => looks.FindLast(HasSize)?.Usize;

    /// <summary>The higher priority first, then the lower id.</summary>
    public sealed class BuffModelCmp : IComparer<BuffItem>
    {
        public int Compare(BuffItem? x, BuffItem? y) =>
            (-(x?.cfgBuffBase?.AffectPriority ?? 0), x?.BuffId ?? 0).CompareTo((-(y?.cfgBuffBase?.AffectPriority ?? 0), y?.BuffId ?? 0));
    }

    private void GiveLook(BuffItem item)
    {
        if (item.cfgBuffEffect is { } look)
        {
            if (look.ModelId != 0)
                m_ModelBuff.Add(item);
            looks.Add(look);
            ShowColorAndSize(look);
        }
        ShowModel();
    }

    /// <summary>The model stays until <see cref="ShowModel"/>, so that a buff can change into one with the same.</summary>
    private void TakeLook(BuffItem item)
    {
        if (item.cfgBuffEffect is not { } look)
            return;
        m_ModelBuff.Remove(item);
        looks.Remove(look);
        ShowColorAndSize(look);
    }

    /// <summary>After the look that has come or gone. What it doesn't touch stays as it is.</summary>
    private void ShowColorAndSize(CfgBuffEffect changed)
    {
        if (HasColor(changed))
            Owner.MatColor = looks.FindLast(HasColor) is { } tint ? BattleHelper.StringToColor(tint.UColor) : Color.White;
        if (HasSize(changed))
            Owner.Scale = Size ?? (Owner is BattleCharacter combatant ? AppearBattleCharacter.SizeOf(combatant) : 1);
    }

    private void ShowModel()
    {
        if (m_ModelBuff.Min is null && m_curModelBuff is null)
            return;
        m_curModelBuff = m_ModelBuff.Min;
        Owner.SetModel(EModelCtrlType.eModelCtrl_ByBuff, m_curModelBuff?.cfgBuffEffect?.ModelId ?? 0);
    }

    private void PlayArrival(BuffItem item)
    {
        if (item.cfgBuffEffect is not { } look)
            return;
        if (look.ActionOnAdd != 0)
        {
            Owner._playAnimation((EAnimName)look.ActionOnAdd, 1, false);
            Owner._playAnimation(EAnimName.Idle, 1, true);
        }
        Owner.PlayAction(look.AnimationOnAdd);
    }

    private static bool HasColor(CfgBuffEffect look) => look.UColor is { Length: >= ColorDigits };

    private static bool HasSize(CfgBuffEffect look) => look.Usize is not (0 or 1);
}
