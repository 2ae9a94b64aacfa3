/*
 * Follows a QVG3dEffect through loading, replacement, flight, its natural end and early
 * destruction. SampleClient supplies two templates: Spark has a lifetime of one second and Ring
 * has none, so which one is showing tells whether an end was handled rightly. Loading takes
 * frames, and Load steps the host until the effect is done.
 */
namespace Game.Tests;

public sealed class EffectTests : IDisposable
{
    private readonly SampleClient client = new("""
        Effect
          1  Templates/Spark
          2  Templates/Ring
        """,
        ("Templates/Spark.template", "Spark\n  scale: 2 2 2\n  [EffectLifetime] Seconds: 1, enabled: no\n  [MeshRenderer] SortingOrder: 3\n"),
        ("Templates/Ring.template", "Ring\n"));

    public void Dispose() => client.Dispose();

    private static SceneObject Load(QVG3dEffect effect)
    {
        Assert.True(Host.StepUntil(() => effect.bDone));
        return effect.GetEffGo()!;
    }

    [Fact]
    public void An_effect_takes_what_it_was_given_early_and_ends_by_itself()
    {
        var ends = 0;
        var carried = new SceneObject("carried");
        // Position, parent and depth are all given before the template is there, so the effect has
        // to keep them and apply them after loading.
        var effect = new QVG3dEffect(1) { Position = new Vector3(4, 0, 0), onEffectPlayOver = () => ends++ };
        effect.AttachToMainGameObject(carried);
        effect.SetDeep(5);

        var spark = Load(effect);
        Assert.Same(spark, carried.Parent);
        // The depth is added to the order in the template: 3 + 5 = 8.
        Assert.Equal(8, spark.GetComponent<MeshRenderer>()!.SortingOrder);
        Assert.True(Vector3.Distance(new Vector3(4, 0, 0), spark.Position) < 0.001f);
        Assert.Equal(2, spark.LocalScale.x, 3);
        // The lifetime runs out between the 50th and the 70th frame, and the end must be told
        // once.
        Host.Step(50);
        Assert.Equal(0, ends);
        Host.Step(20);
        Assert.Equal(1, ends);
        Assert.Null(effect.m_gameObject.Alive());
    }

    [Fact]
    public void The_end_of_a_replaced_effect_leaves_its_successor_alone()
    {
        var effect = new QVG3dEffect(1);
        Load(effect);
        effect.RefreshDynObject(2);
        Assert.Equal("Ring", Load(effect).Name);
        // By now the lifetime of Spark would have run out. It must not end Ring, which took its
        // place.
        Host.Step(90);
        Assert.NotNull(effect.GetEffGo());
        Assert.False(effect.bPlayOver);
    }

    [Fact]
    public void An_effect_that_is_given_another_look_at_its_end_goes_on()
    {
        var effect = new QVG3dEffect(1);
        // The new look is asked for inside the callback, so the clean-up that follows the end must
        // not remove it.
        effect.onEffectPlayOver = () => effect.RefreshDynObject(2);
        Load(effect);
        Host.Step(90);
        Assert.Equal("Ring", effect.GetEffGo()?.Name);
    }

    [Fact]
    public void An_effect_without_a_lifetime_stays_where_it_has_flown_to()
    {
        var effect = new QVG3dEffect(2);
        effect.FlyFromTo(Vector3.Zero, new Vector3(2, 0, 0), 4, 0);
        Host.Step(60);
        Assert.Equal(new Vector3(2, 0, 0), effect.GetEffGo()?.Position);
    }

    [Fact]
    public void An_effect_destroyed_while_it_loads_leaves_nothing()
    {
        var effect = new QVG3dEffect(1);
        effect.Destroy();
        // The result isn't checked, because a destroyed effect need not become done; the wait
        // gives a late load time to arrive.
        Host.StepUntil(() => effect.bDone);
        Host.Step();
        Assert.Null(effect.GetEffGo());
        Assert.Null(SceneObject.FindActive("Spark"));
    }
}
