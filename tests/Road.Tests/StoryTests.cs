namespace Game.Road;

/// <summary>A new keeper's first evening, from his arrival to his bag.</summary>
public sealed class StoryTests : IDisposable
{
    private const uint Story = 1211;
    private const uint Opening = 1212;
    private const uint MainInterface = 170;
    private const uint Town = 1010600;
    private const uint Ring = 1010800;
    private const uint OldSill = 10021;

    private readonly Installation installation = new();

    public void Dispose() => installation.Dispose();

    [Fact]
    public void Who_watches_the_story_gets_a_stray_a_match_and_a_bag() => FreshStart.Run(installation, Watch);

    [Fact]
    public void Who_skips_the_story_gets_the_same() => FreshStart.Run(installation, Skip);

    private static void Watch(string folder) => Play(folder, "Shield", 2);

    private static void Skip(string folder) => Play(folder, "Skip", 1);

    private static (Vector3 Place, float Angle) View => (QVCamera.instance.mainTransform!.LocalPosition, QVCamera.instance.mainCamera!.FieldOfView);

    /// <param name="touched">What the player clicks all the time.</param>
    private static void Play(string folder, string touched, float speed)
    {
        using var client = new RunningClient(folder, static servers =>
        {
            servers.Game.World!.TellsStory = true;
            Player.AddMira(servers);
        });
        var player = new Player(client);
        player.EnterTown();
        Clock.Scale = speed;
        player.Await(Story);
        Assert.Equal(0u, GameInstance.hero.idFollowEudemon);
        var start = GameInstance.hero.Position;
        var view = View;
        client.Hold(KeyCode.W, 0.5);
        ClickUntil(static () => GameInstance.scene is { sceneId: Ring, IsLoading: false });

        // He looks around and runs away: that is a match, too.
        Host.Step(900);
        GameClient.SendExitFightScene(0);
        client.Await(static () => GameInstance.scene is { sceneId: Town, IsLoading: false }, "The way back");
        ClickUntil(static () => GameInstance.ui.GetUIControl(MainInterface)!.IsShow());
        Assert.Equal(start, GameInstance.hero.Position);
        Assert.NotEqual(0u, GameInstance.hero.idFollowEudemon);
        Assert.Null(GameInstance.objectManager.GetObject(OldSill));
        Assert.Null(SceneObject.FindActive<TimelineSequence>());
        Assert.Equal(GameInstance.hero.GetSkeleton(ESkeleton.eCameraBind), QVCamera.instance.mainTransform!.Parent);
        Assert.Equal(view, View);

        player.Click(Opening, "Shield");
        Host.Step(60);
        player.Click(MainInterface, "Ways/Bag");
        player.Await(130);
        // The client notes at this level which role takes part.
        var faults = string.Join('\n', client.Errors.Where(static line => !line.Contains("主角ID")));
        Assert.True(faults == "", faults);

        void ClickUntil(Func<bool> isReached)
        {
            for (var i = 0; i < 200 && !isReached(); i++)
            {
                if (GameInstance.ui.GetUIControl(Story) is UITemplateMediator { m_view.activeSelf: true } story && story.IsShow())
                    client.Click(story.m_view!.Owner.Find(touched)!);
                Host.Step(30);
            }
            Assert.True(isReached());
        }
    }
}
