namespace Game;

/// <summary>What keys can do in the world. It binds none: scripts choose them.</summary>
public class KeyBindCommand : Command
{
    public void CloseTopFrame() => DefaultFrame.CloseTopFrame();

    public void StartJump() => GameInstance.hero.StartJump();

    public void StartSit() => GameInstance.hero.StartSit();

    /// <summary>Where W, A, S and D point together, to the right and up; opposite keys cancel each other.</summary>
    public Vector2 getMoveDir() => new(Axis(KeyCode.D, KeyCode.A), Axis(KeyCode.W, KeyCode.S));

    public void ChangeMoveDir()
    {
        var direction = getMoveDir();
        GameInstance.hero.KeyMove(direction.x, direction.y);
    }

    private static int Axis(KeyCode more, KeyCode less) => Held(more) - Held(less);

    private static int Held(KeyCode key) => HardWareManager.instance.GetKey((int)key) ? 1 : 0;
}
