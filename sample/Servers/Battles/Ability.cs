namespace Sample.Servers;

/// <summary>What statuses raise and lower, with the numbers of the status table.</summary>
public enum Ability
{
    Strength = 1,
    Guard = 2,
    Speed = 3,
    Aim = 4,
}
