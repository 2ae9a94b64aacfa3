namespace Game;

/// <summary>Makes an object answer to touch: parts of the scene give way like a cushion, then a script is called.</summary>
public class SeqQVBehaviour : TimelineEvent, IBehaviourListener
{
    private const string Scenery = "CJ";

    [Stored] public string luaCallFullAsTouchObj = "";
    [Stored] public float touchScale = 1;

    /// <summary>Which parts give way, as paths below the scenery.</summary>
    [Stored] public string[] touchScaleObjPathArgs = [];

    [Stored] public float touchScaleTime = 0.2f;

    public override void FireEvent()
    {
        if (Target is not { } target)
            return;
        target.GetOrAddComponent<QVBehaviour>().AddListener(this);
        if (target.GetComponent<BoxCollider>() is null && target.GetComponent<CapsuleCollider>() is null
            && target.GetComponent<MeshRenderer>()?.Mesh is { } mesh)
        {
            var box = target.AddComponent<BoxCollider>();
            (box.Center, box.Size) = (mesh.Bounds.center, mesh.Bounds.Size);
        }
    }

    public void QVOnMouseDown(int mouseCode, Vector3 clickPoint)
    {
        foreach (var path in touchScaleObjPathArgs)
        {
            if (SceneObject.FindActive(Scenery)?.Find(path) is not { } part)
                continue;
            Tweens.Kill(part);
            part.LocalScale = Vector3.One * touchScale;
            Tweens.Scale(part, Vector3.One, touchScaleTime);
        }
    }

    public void QVOnMouseUpAsButton(int mouseCode) => LuaHook.CallNamed(luaCallFullAsTouchObj);
}
