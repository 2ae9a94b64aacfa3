namespace Game;

/// <summary>Where a trainer comes into the world.</summary>
public class TrainerAppearInfo : AppearInfoBase
{
    public TrainerAppearInfo(uint trainerId, Vector3 position, float yaw)
    {
        (this.trainerId, Position, Direction) = (trainerId, position, new Vector3(0, yaw, 0));
    }

    public uint trainerId { get; set; }
}
