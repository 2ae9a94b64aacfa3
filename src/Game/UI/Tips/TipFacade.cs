namespace Game;

/// <summary>Tips belong to the features that show them, so there is nothing to start.</summary>
public class TipFacade : QVFacade;
