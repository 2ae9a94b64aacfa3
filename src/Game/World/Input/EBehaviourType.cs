namespace Game;

/// <summary>Who is picked when the pointer is over several objects: the lower value wins.</summary>
public enum EBehaviourType
{
    e_BehaviourType_MainPlayer = 0,
    e_BehaviourType_OtherPlayer = 1,
    e_BehaviourType_Npc = 2,
    e_BehaviourType_Monster = 3,
    e_BehaviourType_TransPoint = 4,
    e_BehaviourType_GatherObject = 5,
    e_BehaviourType_Weapon = 6,
    e_BehaviourType_OtherWeapon = 7,
    e_BehaviourType_Terrain = 8,
    e_BehaviourType_Other = 9,
    e_BehaviourType_BattleCharacter = 10,
}
