/*
 * Simulates particles on the processor and draws each as a quad of four corners. StepAll advances
 * the enabled systems, but one that wasn't drawn lately only adds up the missed time. Draw tests
 * the estimated Reach against the view, makes up for the missed time, and then builds the quads.
 * Positions and velocities are in the object's own space, or in world space when StaysBehind is
 * set, and ToWorld hides the difference from the drawing code.
 */
namespace Engine;

/// <summary>
/// Many small pictures that are born, move and fade: sparks, smoke, leaves, magic. It scales with its object,
/// so the same effect fits the open world and a panel.
/// </summary>
public sealed class ParticleSystem : Renderer
{
    /// <summary>
    /// Slices only the time made up in CatchUp; an ordinary step takes the whole frame time.
    /// </summary>
    private const float LongestStep = 0.1f;

    private static readonly List<ParticleSystem> Running = [];
    /// <summary>
    /// Scratch space shared by all systems; each Draw empties it before filling it.
    /// </summary>
    private static GrowingArray<DrawVertex> corners = new(256);
    private static int seed;

    // Each its own, or twins side by side would move in step; counted, so that a run can be repeated.
    private readonly Random chance = new(seed++);
    private GrowingArray<Particle> particles = new(32);
    private float age;
    /// <summary>
    /// The fraction of a particle carried to the next step. At Rate 10 and steps of 0.016 s each
    /// adds 0.16, so the seventh reaches 1.12: one is born and 0.12 stays.
    /// </summary>
    private float owed;
    private bool hasBurst;
    /// <summary>
    /// The frame of the last Draw that passed the view test, or of the last Restart.
    /// </summary>
    private int seenAt;
    /// <summary>
    /// Seconds that went by out of sight and are not yet simulated; age doesn't include them.
    /// </summary>
    private float missed;
    private Bounds way;
    private Bounds earlierWay;
    private float wayAge;

    /// <summary>Seconds during which particles are born.</summary>
    [Stored] public float Duration { get; set; } = 1;
    [Stored] public bool Loop { get; set; } = true;
    [Stored] public float Delay { get; set; }

    /// <summary>Born each second.</summary>
    [Stored] public float Rate { get; set; } = 10;

    /// <summary>Born at once at the start of each round.</summary>
    [Stored] public int Burst { get; set; }
    [Stored] public int MaxParticles { get; set; } = 200;

    [Stored] public ParticleShape Shape { get; set; }
    [Stored] public float Radius { get; set; } = 0.1f;

    /// <summary>Half the opening of the cone, in degrees.</summary>
    [Stored] public float Angle { get; set; } = 20;
    [Stored] public Vector3 BoxSize { get; set; } = Vector3.One;

    [Stored] public Spread Lifetime { get; set; } = 1;
    [Stored] public Spread StartSpeed { get; set; } = 1;
    [Stored] public Spread StartSize { get; set; } = 0.2f;
    [Stored] public Spread StartRotation { get; set; }

    /// <summary>Degrees a second.</summary>
    [Stored] public Spread Spin { get; set; }

    /// <summary>Evenly spread over the lifetime.</summary>
    [Stored] public Color[] Colors { get; set; } = [Color.White, new(1, 1, 1, 0)];

    /// <summary>Factors of the start size, evenly spread over the lifetime.</summary>
    [Stored] public float[] Sizes { get; set; } = [1];

    /// <summary>Pulls down; negative lifts.</summary>
    [Stored] public float Gravity { get; set; }

    /// <summary>The share of its speed that a particle loses in a second.</summary>
    [Stored] public float Drag { get; set; }

    /// <summary>Degrees a second that particles circle round the object's upright axis.</summary>
    [Stored] public float Orbit { get; set; }

    /// <summary>Particles stay behind when the object moves.</summary>
    [Stored] public bool StaysBehind { get; set; }
    [Stored] public ParticleFacing Facing { get; set; }

    /// <summary>For stretched particles: length for each unit of speed.</summary>
    [Stored] public float LengthScale { get; set; } = 0.2f;

    /// <summary>The texture holds so many pictures across and down: played over the lifetime.</summary>
    [Stored] public int TilesAcross { get; set; } = 1;
    [Stored] public int TilesDown { get; set; } = 1;

    /// <summary>Scales everything about the effect but its object.</summary>
    public float Scale { get; set; } = 1;

    public int Count => particles.Count;

    /// <summary>Particles are left or still to come.</summary>
    public bool IsAlive => particles.Count > 0 || Loop || age + missed < Delay + Duration;

    public override Bounds Bounds
    {
        get
        {
            var bounds = new Bounds(Owner.Position, Vector3.Zero);
            foreach (ref readonly var particle in particles.Span)
                bounds.Encapsulate(ToWorld(particle.Position));
            // The positions are centres, so the box is widened for the pictures around them.
            bounds.extents += Vector3.One * (StartSize.most * FullScale);
            return bounds;
        }
    }

    /// <summary>Room for all that it may ever show, without a look at the particles.</summary>
    private Bounds Reach
    {
        get
        {
            var (life, most) = (Math.Max(Lifetime.least, Lifetime.most), Math.Max(StartSpeed.least, StartSpeed.most));
            // Start offset, way flown, stretched length and fall are added as if all pointed the
            // same way. With the default values this is 0.1 + 1 * (1 + 0.2) + 0, and the size
            // below adds 0.2, which makes 1.5 units.
            var far = Math.Max(Radius, Shape == ParticleShape.Box ? BoxSize.Magnitude / 2 : 0) + MathF.Abs(most) * (life + LengthScale)
                + MathF.Abs(Gravity) * life * life / 2;
            var largest = 1f;
            foreach (var size in Sizes)
                largest = Math.Max(largest, size);
            far += Math.Max(StartSize.least, StartSize.most) * largest;
            var box = new Bounds(Owner.Position, Vector3.Zero);
            // Particles left behind may be far from the object, so the box also covers the places
            // where they were born.
            if (StaysBehind)
            {
                box.Encapsulate(way);
                box.Encapsulate(earlierWay);
            }
            box.extents += Vector3.One * (far * FullScale);
            return box;
        }
    }

    /// <summary>
    /// Only the object's height scale counts, by its absolute value, so a mirrored object doesn't
    /// turn the effect inside out.
    /// </summary>
    private float FullScale => Scale * Math.Max(MathF.Abs(Owner.WorldScale.y), 1e-6f);

    /// <summary>Starts anew.</summary>
    public void Restart()
    {
        // Counting as seen in this frame lets the system step normally until its first Draw.
        particles.Count = 0;
        (age, owed, hasBurst, missed) = (0, 0, false, 0);
        (seenAt, wayAge) = (Clock.FrameCount, 0);
        way = earlierWay = new Bounds(Owner.Position, Vector3.Zero);
    }

    public override void Draw(DrawList list)
    {
        if (list.Camera is not { } camera || SharedMaterial.Alive() is not { } material || !list.Sees(Reach))
            return;
        // Must come before the test for no particles: catching up may bear the first ones. A
        // second Draw in the same frame finds nothing missed and steps nothing.
        seenAt = Clock.FrameCount;
        CatchUp();
        if (particles.Count == 0)
            return;
        var scale = FullScale;
        var (right, up) = (camera.Owner.Right, camera.Owner.Up);
        corners.Count = 0;
        foreach (ref readonly var particle in particles.Span)
        {
            var life = particle.Age / particle.Lifetime;
            var half = particle.Size * At(Sizes, life, static (a, b, t) => a + (b - a) * t, 1) * scale / 2;
            var color = At(Colors, life, static (a, b, t) => Color.Lerp(a, b, t), Color.White).Packed;
            var centre = ToWorld(particle.Position);
            var (across, along) = Axes(particle, centre, camera, right, up, half);
            // Age stays below Lifetime, so life is below 1; the limit guards the last tile. With 4
            // across and 2 down, life 0.6 gives 4.8, so tile 4: first column, second row, with
            // left 0 and top 0.5.
            var tile = Math.Min((int)(life * TilesAcross * TilesDown), TilesAcross * TilesDown - 1);
            var (width, height) = (1f / TilesAcross, 1f / TilesDown);
            var (left, top) = (tile % TilesAcross * width, 1 - tile / TilesAcross * height);
            var target = corners.Add(4);
            target[0] = new DrawVertex(centre - across - along, new Vector2(left, top - height), color);
            target[1] = new DrawVertex(centre - across + along, new Vector2(left, top), color);
            target[2] = new DrawVertex(centre + across + along, new Vector2(left + width, top), color);
            target[3] = new DrawVertex(centre + across - along, new Vector2(left + width, top - height), color);
        }
        list.AddQuads(SortingOrder, material, null, null, corners.Span);
    }

    protected internal override void OnEnabled()
    {
        base.OnEnabled();
        Running.Add(this);
        // Enabling always begins a fresh run; nothing is kept from before it was disabled.
        Restart();
    }

    protected internal override void OnDisabled()
    {
        base.OnDisabled();
        Running.Remove(this);
    }

    internal static void StepAll()
    {
        for (var i = 0; i < Running.Count; i++)
            Running[i].StepIfSeen(Clock.Delta);
    }

    private void StepIfSeen(float seconds)
    {
        // One frame of difference is allowed, so a system drawn in the previous frame still counts
        // as seen.
        if (Clock.FrameCount - seenAt <= 1)
        {
            Step(seconds);
            return;
        }
        missed += seconds;
        // Even the last particle born would be dead by now. Emptying the list lets IsAlive turn
        // false for an effect that nobody looks at.
        if (!Loop && age + missed > Delay + Duration + Math.Max(Lifetime.least, Lifetime.most))
            particles.Count = 0;
    }

    /// <summary>Back in sight it looks as if it had gone on all the time: one lifetime is enough for that.</summary>
    private void CatchUp()
    {
        if (missed == 0)
            return;
        var rest = Math.Min(missed, Math.Max(Lifetime.least, Lifetime.most));
        // The older part of the gap only moves the age on. After 5 s unseen with a longest
        // lifetime of 1 s, age jumps by 4 and the last second is simulated in slices of at most
        // 0.1 s.
        age += missed - rest;
        missed = 0;
        for (; rest > 0; rest -= LongestStep)
            Step(Math.Min(rest, LongestStep));
    }

    private void Step(float seconds)
    {
        if (StaysBehind)
            FollowWay(seconds);
        var turn = Orbit == 0 ? Quaternion.Identity : Quaternion.AngleAxis(Orbit * seconds, Vector3.Up);
        // Held at zero, so that strong drag or a long step stops a particle instead of reversing
        // it: Drag 2 over 0.1 s leaves 0.8 of the speed, Drag 20 leaves none.
        var brake = Math.Max(1 - Drag * seconds, 0);
        for (var i = 0; i < particles.Count;)
        {
            ref var particle = ref particles.Items[i];
            particle.Age += seconds;
            if (particle.Age >= particle.Lifetime)
            {
                // The last particle fills the gap and i stays, so the moved one gets its step
                // next. The order of particles is not kept.
                particle = particles.Items[--particles.Count];
                continue;
            }
            particle.Velocity.y -= Gravity * seconds;
            particle.Velocity *= brake;
            particle.Position += particle.Velocity * seconds;
            if (Orbit != 0)
            {
                // In the object's own space the axis runs through zero; in world space it runs
                // through the object's present position.
                var centre = StaysBehind ? Owner.Position : Vector3.Zero;
                particle.Position = centre + turn * (particle.Position - centre);
                // The velocity turns along, or the particle would drift off its circle in the old
                // direction.
                particle.Velocity = turn * particle.Velocity;
            }
            particle.Rotation += particle.Spin * seconds;
            i++;
        }
        age += seconds;
        // Births come after the movement, so new particles are first drawn where they were born.
        if (age >= Delay)
            Emit(seconds);
    }

    // Where the object was while its particles were born, in two parts of one lifetime each.
    private void FollowWay(float seconds)
    {
        wayAge += seconds;
        // Once the current box is older than the longest lifetime it becomes the earlier one.
        // Together the two reach back at least one lifetime, and older places can be forgotten.
        if (wayAge > Math.Max(Lifetime.least, Lifetime.most))
            (earlierWay, way, wayAge) = (way, new Bounds(Owner.Position, Vector3.Zero), 0);
        way.Encapsulate(Owner.Position);
    }

    private void Emit(float seconds)
    {
        if (Loop && age - Delay >= Duration)
        {
            // Keeps the overshoot and doesn't repeat the delay: with Delay 0.5 and Duration 2, age
            // 2.6 becomes 0.6. The lower limit avoids a remainder by zero.
            age = Delay + (age - Delay) % Math.Max(Duration, 0.01f);
            hasBurst = false;
        }
        // Stands before the check for the end, so a single round shorter than one step still gives
        // its burst.
        if (!hasBurst)
        {
            hasBurst = true;
            Emit(Burst);
        }
        if (age - Delay >= Duration)
            return;
        owed += Rate * seconds;
        Emit((int)owed);
        // The whole part is dropped even if MaxParticles left no room, so refused births don't
        // pile up.
        owed -= (int)owed;
    }

    private void Emit(int count)
    {
        for (var i = 0; i < count && particles.Count < MaxParticles; i++)
        {
            var (start, way) = Begin();
            var velocity = way * StartSpeed.Pick(chance);
            ref var particle = ref particles.Add();
            // The least lifetime keeps the division by Lifetime in Draw away from zero.
            particle = new Particle
            {
                Position = start,
                Velocity = velocity,
                Lifetime = Math.Max(Lifetime.Pick(chance), 0.01f),
                Size = StartSize.Pick(chance),
                Rotation = StartRotation.Pick(chance),
                Spin = Spin.Pick(chance),
            };
            if (StaysBehind)
            {
                // Place, turn and scale are fixed at birth, so later movement of the object leaves
                // the particle alone.
                particle.Position = Owner.Position + Owner.Rotation * start * FullScale;
                particle.Velocity = Owner.Rotation * velocity * FullScale;
            }
        }
    }

    private (Vector3 Start, Vector3 Way) Begin()
    {
        var around = chance.NextSingle() * MathF.Tau;
        var side = new Vector3(MathF.Cos(around), 0, MathF.Sin(around));
        // The root spreads points evenly over a disc: a quarter of its area lies within half the
        // radius, and a draw of 0.25 gives 0.5.
        var out_ = MathF.Sqrt(chance.NextSingle());
        switch (Shape)
        {
            case ParticleShape.Sphere:
                // An even height together with an even angle gives evenly spread directions; the
                // cube root below does for the volume what the square root does for the disc.
                var height = chance.NextSingle() * 2 - 1;
                var way = side * MathF.Sqrt(1 - height * height) + Vector3.Up * height;
                return (way * (Radius * MathF.Cbrt(chance.NextSingle())), way);
            case ParticleShape.Circle:
                return (side * Radius, side);
            case ParticleShape.Box:
                var place = new Vector3(chance.NextSingle() - 0.5f, chance.NextSingle() - 0.5f, chance.NextSingle() - 0.5f);
                return (Vector3.Scale(place, BoxSize), Vector3.Up);
            default:
                // The same out_ sets place and lean, so particles at the rim lean most: with Angle
                // 20, halfway out means 10 degrees.
                var lean = Angle * out_ * Angles.ToRadians;
                return (side * (Radius * out_), side * MathF.Sin(lean) + Vector3.Up * MathF.Cos(lean));
        }
    }

    /// <summary>
    /// Gives half the width and half the height of the quad as world vectors; Draw adds and
    /// subtracts them around the centre.
    /// </summary>
    private (Vector3 Across, Vector3 Along) Axes(in Particle particle, Vector3 centre, Camera camera, Vector3 right, Vector3 up, float half)
    {
        if (Facing == ParticleFacing.Stretched)
        {
            var velocity = StaysBehind ? particle.Velocity : Owner.Rotation * particle.Velocity * FullScale;
            var toEye = camera.Orthographic ? camera.Owner.Forward : centre - camera.Owner.Position;
            // The width stands across both the flight and the line of sight. The length is the
            // size plus speed times LengthScale: size 0.2 at speed 5 and 0.2 gives 1.2. Rotation
            // has no effect here.
            return (Vector3.Cross(velocity, toEye).Normalized * half, velocity.Normalized * half + velocity * (LengthScale / 2));
        }
        if (Facing == ParticleFacing.Flat)
            (right, up) = (Owner.Right, Owner.Forward);
        else if (Facing == ParticleFacing.Upright)
            up = Vector3.Up;
        if (particle.Rotation == 0)
            return (right * half, up * half);
        var (sin, cos) = MathF.SinCos(particle.Rotation * Angles.ToRadians);
        return ((right * cos + up * sin) * half, (up * cos - right * sin) * half);
    }

    private Vector3 ToWorld(Vector3 position) =>
        StaysBehind ? position : Owner.Position + Owner.Rotation * position * FullScale;

    /// <summary>
    /// Blends between the two neighbours of part, which runs from 0 to 1. Three values at 0.75 give
    /// place 1.5, halfway from the second to the third. The limit on index lets part 1 yield the
    /// last value without reading past the end.
    /// </summary>
    private static T At<T>(T[] values, float part, Func<T, T, float, T> mix, T without)
    {
        if (values.Length < 2)
            return values.Length == 1 ? values[0] : without;
        var place = part * (values.Length - 1);
        var index = Math.Min((int)place, values.Length - 2);
        return mix(values[index], values[index + 1], place - index);
    }

    /// <summary>
    /// Size and Rotation are kept as picked or spun; the size curve and FullScale come in only when
    /// drawing.
    /// </summary>
    private struct Particle
    {
        public Vector3 Position;
        public Vector3 Velocity;
        public float Age;
        public float Lifetime;
        public float Size;
        public float Rotation;
        public float Spin;
    }
}
