namespace Game;

/// <summary>Turns objects toward points.</summary>
public static class DirectionHelper
{
    // The aim is taken far away, so that two close points still give a direction.
    private const float Reach = 10000;

    /// <summary>
    /// The local angles that face the point, turned about the vertical axis the shorter way round. The yaw goes on from
    /// the current one and may leave 0 to 360, so that moving toward it turns the short way, too.
    /// </summary>
    public static Vector3 Rotato(SceneObject target, Vector3 toPos)
    {
        var position = target.LocalPosition;
        var angles = target.LocalEulerAngles;
        var aim = new Vector3(toPos.x, position.y, toPos.z) * Reach - position * Reach;
        var turn = (Quaternion.LookRotation(aim).EulerAngles.y - angles.y) % 360;
        if (turn > 180)
            turn -= 360;
        else if (turn < -180)
            turn += 360;
        return new Vector3(angles.x, angles.y + turn, angles.z);
    }
}
