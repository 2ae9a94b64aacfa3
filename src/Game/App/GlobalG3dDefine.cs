namespace Game;

/// <summary>Names that go with numbers of the game; professions and occupations count from 1.</summary>
public static class GlobalG3dDefine
{
    public static readonly string[] JobWeaponSlot = ["", "Bone_Sword", "Bone_Staff", "Bone_Bow"];
    public static readonly string[] JobName = ["", "魔君", "青巫", "风灵"];
    public static readonly string[] EquipPos = ["不可装备", "武器", "铠甲", "护符", "戒指", "法宝", "令牌", "符印"];
    public static readonly string[] BindType = ["不绑定", "解封后绑定", "获取后绑定"];
    public static readonly string[] MajorName = ["", "园艺", "垂钓", "勘采", "烹饪", "修道", "天工"];
    public static readonly uint[] FuYinOpenLevel = [20, 30, 40, 50, 60, 70];
}
