namespace Game;

/// <summary>The panel of a cut-scene's talk. Its view does everything.</summary>
public class CutSceneMediator : UITemplateMediator<CutSceneView>;
