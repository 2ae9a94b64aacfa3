/*
 * Adds four numeric fields to the character attributes, zero until set.
 */
namespace Game;

/// <summary>Attributes of players.</summary>
public class AttrPlayer : AttrCharacter
{
    public uint KeepEffect;
    public uint idFollowEudemon;
    public int Profession;
    public uint idFollowVexil;
}
