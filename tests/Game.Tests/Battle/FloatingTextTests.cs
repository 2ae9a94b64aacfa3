namespace Game.Tests;

public sealed class FloatingTextTests : IDisposable
{
    private readonly DataFolders folders = new();
    private readonly List<string> shown = [];

    public FloatingTextTests()
    {
        new FlyFacade().Startup();
        GameInstance.signals.commanUI.Show.AddListener((_, args) =>
            shown.Add($"{((string[])args![1]!)[0]} over {((Character)args[2]!).ID} to {((List<Vector3>)args[3]!).Count}"));
    }

    public void Dispose() => folders.Dispose();

    [Fact]
    public void Texts_over_one_head_come_one_after_the_other()
    {
        var (one, other) = (new Character(1), new Character(2));
        Say(one, EFlyType.eFlyType_Normal, "12");
        Say(one, EFlyType.eFlyType_AddBuff, "300");
        Say(other, EFlyType.eFlyType_AddBuff, "300");
        Assert.Equal(["12 over 1 to 0", "300 over 2 to 1"], shown);
        Host.Step(29);
        Assert.Equal(2, shown.Count);
        Host.Step(2);
        Assert.Equal("300 over 1 to 0", shown[2]);
        Host.Step(31);
        Say(one, EFlyType.eFlyType_Miss, "Miss");
        Assert.Equal(4, shown.Count);
    }

    [Fact]
    public void A_request_that_lacks_something_does_not_silence_the_character()
    {
        var character = new Character(1);
        var say = GameInstance.signals.fly.CharacterHeadFlyString;
        say.Dispatch(EFlyType.eFlyType_Miss, [character]);
        say.Dispatch(EFlyType.eFlyType_Miss, [character, "a"]);
        Host.Step(40);
        say.Dispatch(EFlyType.eFlyType_Miss, [character, "b", Vector3.Zero, "strong"]);
        Host.Step(40);
        Say(character, EFlyType.eFlyType_Miss, "c");
        Assert.Equal("c over 1 to 0", shown[^1]);
    }

    private static void Say(Character character, uint kind, string text) =>
        GameInstance.signals.fly.CharacterHeadFlyString.Dispatch(kind, [character, text, new Vector3(1, 2, 0), 1f]);
}
