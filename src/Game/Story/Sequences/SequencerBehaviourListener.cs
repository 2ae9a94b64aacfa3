namespace Game;

/// <summary>Stands on objects of a sequence that may be touched without anything coming of it.</summary>
public class SequencerBehaviourListener : Component, IBehaviourListener;
