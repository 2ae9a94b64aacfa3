namespace Engine;

/// <summary>
/// Shows the layers of its mask from where its object stands. Cameras draw one after the other by <see cref="Depth"/>,
/// onto the screen or into a texture.
/// </summary>
public sealed class Camera : Component
{
    public const string MainTag = "MainCamera";

    private static readonly List<Camera> Running = [];
    private float? aspect;

    /// <summary>Every running camera, the first to draw first.</summary>
    public static IReadOnlyList<Camera> All => Running;

    /// <summary>The running camera on an object tagged "MainCamera"; null when there is none.</summary>
    public static Camera? Main
    {
        get
        {
            foreach (var camera in Running)
            {
                if (camera.Owner.Tag == MainTag)
                    return camera;
            }
            return null;
        }
    }

    [Stored] public bool Orthographic { get; set; }

    /// <summary>Half the visible height of an orthographic camera.</summary>
    [Stored] public float OrthographicSize { get; set; } = 5;

    /// <summary>The visible height in degrees.</summary>
    [Stored] public float FieldOfView { get; set; } = 60;
    [Stored] public float Near { get; set; } = 0.3f;
    [Stored] public float Far { get; set; } = 1000;

    /// <summary>One bit for each layer it shows.</summary>
    [Stored] public int CullingMask { get; set; } = -1;

    [Stored] public ClearMode Clear { get; set; } = ClearMode.Color;
    [Stored] public Color Background { get; set; } = new(0.19f, 0.3f, 0.47f);

    /// <summary>Each sorting order covers the lower ones, whatever stands nearer: set on the camera of the panels.</summary>
    [Stored] public bool Layered { get; set; }

    /// <summary>Cameras with a lower number draw earlier.</summary>
    [Stored]
    public float Depth
    {
        get;
        set
        {
            field = value;
            if (Running.Remove(this))
                Insert();
        }
    }

    /// <summary>Draws into this texture in place of the screen.</summary>
    [Stored] public RenderTexture? Target { get; set; }

    /// <summary>Width by height of the picture: that of the target until set.</summary>
    public float Aspect
    {
        get => aspect ?? (float)PixelWidth / PixelHeight;
        set => aspect = value;
    }

    public int PixelWidth => Target.Alive()?.Width ?? Screen.Width;
    public int PixelHeight => Target.Alive()?.Height ?? Screen.Height;

    /// <summary>From the world to the picture: x and y from -1 to 1 after dividing by w.</summary>
    public Matrix ViewProjection => Matrix.Place(Owner.Position, Owner.Rotation, Vector3.One).Inverse * Projection;

    private Matrix Projection
    {
        get
        {
            var range = Far - Near;
            var matrix = new System.Numerics.Matrix4x4();
            if (Orthographic)
            {
                matrix.M22 = 1 / OrthographicSize;
                matrix.M33 = 2 / range;
                matrix.M43 = -(Far + Near) / range;
                matrix.M44 = 1;
            }
            else
            {
                matrix.M22 = 1 / MathF.Tan(FieldOfView * Angles.ToRadians / 2);
                matrix.M33 = (Far + Near) / range;
                matrix.M34 = 1;
                matrix.M43 = -2 * Far * Near / range;
            }
            matrix.M11 = matrix.M22 / Aspect;
            return new Matrix(matrix);
        }
    }

    /// <summary>The last drawing camera whose mask has this layer; null when no running one has.</summary>
    public static Camera? ForLayer(int layer)
    {
        for (var i = Running.Count - 1; i >= 0; i--)
        {
            if ((Running[i].CullingMask >> layer & 1) != 0 && Running[i].Target.Alive() == null)
                return Running[i];
        }
        return null;
    }

    /// <summary>The place on the picture from 0 to 1, from the bottom left; z is the distance along the view, negative behind the camera.</summary>
    public Vector3 WorldToViewport(Vector3 point)
    {
        var local = Owner.Rotation.Inverse * (point - Owner.Position);
        var half = Orthographic ? OrthographicSize : MathF.Abs(local.z) * MathF.Tan(FieldOfView * Angles.ToRadians / 2);
        half = Math.Max(half, 1e-6f);
        return new Vector3(0.5f + local.x / (half * Aspect) / 2, 0.5f + local.y / half / 2, local.z);
    }

    public Vector3 ViewportToWorld(Vector3 point)
    {
        var half = Orthographic ? OrthographicSize : point.z * MathF.Tan(FieldOfView * Angles.ToRadians / 2);
        var local = new Vector3((point.x * 2 - 1) * half * Aspect, (point.y * 2 - 1) * half, point.z);
        return Owner.Position + Owner.Rotation * local;
    }

    /// <summary>The place in pixels from the bottom left; z is the distance along the view.</summary>
    public Vector3 WorldToScreen(Vector3 point) => ViewportToScreen(WorldToViewport(point));

    public Vector3 ScreenToWorld(Vector3 point) => ViewportToWorld(ScreenToViewport(point));

    public Vector3 ViewportToScreen(Vector3 point) => new(point.x * PixelWidth, point.y * PixelHeight, point.z);

    public Vector3 ScreenToViewport(Vector3 point) => new(point.x / PixelWidth, point.y / PixelHeight, point.z);

    /// <summary>The line of sight through a screen point, starting on the near plane.</summary>
    public Ray ScreenToRay(Vector2 point)
    {
        var near = ScreenToWorld(new Vector3(point.x, point.y, Near));
        return new Ray(near, Orthographic ? Owner.Forward : near - Owner.Position);
    }

    protected internal override void OnEnabled() => Insert();

    protected internal override void OnDisabled() => Running.Remove(this);

    private void Insert()
    {
        var place = Running.Count;
        while (place > 0 && Running[place - 1].Depth > Depth)
            place--;
        Running.Insert(place, this);
    }
}
