namespace Game;

/// <summary>One attribute in the tip about attributes.</summary>
/// <param name="id">Its icon.</param>
/// <param name="isDouble">It counts twice: four times the damage, or a quarter.</param>
public class FightAttrIconData(uint id, bool isDouble)
{
    public readonly uint id = id;
    public readonly bool isDouble = isDouble;
}
