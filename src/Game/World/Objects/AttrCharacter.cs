/*
 * Adds the values shared by characters to those of world objects, as plain fields: code that sets
 * Hp must itself keep it in step with MaxHp.
 */
namespace Game;

/// <summary>Attributes of characters.</summary>
public class AttrCharacter : AttrGameObject
{
    public float Speed;
    public string NickName = "";
    public byte Sex;
    public int Hp;
    public int MaxHp;
    public uint Exp;
    public uint MaxExp;
    public uint ArmourItemID;
    public uint ShowFashion;
    public uint FashionId;
    public uint WeaponItemID;
    public uint WeaponModelID;
    public uint HeadModelID;
    public uint Level;
    public uint BattlePos;
    public uint UColor;
    public string TeamColor = "FFFFFF";
    public uint ClassLevel;
}
