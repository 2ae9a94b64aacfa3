namespace Game;

/// <summary>The cut-scene's talk under the name that older templates use.</summary>
public class CutScenePanel : CutSceneView;
