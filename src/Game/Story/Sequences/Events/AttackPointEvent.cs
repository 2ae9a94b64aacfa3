namespace Game;

/// <summary>Marks the moment of an attack in a sequence.</summary>
public class AttackPointEvent : TimelineEvent;
