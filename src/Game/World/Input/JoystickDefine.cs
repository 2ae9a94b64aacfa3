/*
 * Turns vectors of the stick into sixteen numbered directions and back, with right along x, up
 * along z and y ignored. The number ties the parts together: the angle constants bound the
 * directions, Nearest counts steps from right or left to find the number, and GetMovePos uses it
 * as an index into a table of unit vectors. The tests for rectangle and triangle stand apart and
 * both rest on the cross product in Multiply.
 */
namespace Game;

/// <summary>Directions on the ground in sixteen steps, and tests of points on it, for scripts that use the stick.</summary>
public static class JoystickDefine
{
    /// <summary>Against the clock from the right; an eighth of a turn is two steps.</summary>
    public enum MoveDir
    {
        /// <summary>
        /// Zero, so that it finds the zero vector in Directions. Nearest answers at least 1 and so
        /// never gives this.
        /// </summary>
        MoveDir_None,
        MoveDir_Right,
        MoveDir_RightHalfUp,
        MoveDir_RightUp,
        MoveDir_UpHalfRight,
        MoveDir_Up,
        MoveDir_UpHalfLeft,
        MoveDir_LeftUp,
        MoveDir_LeftHalfUp,
        MoveDir_Left,
        MoveDir_LeftHalfDown,
        MoveDir_LeftDown,
        MoveDir_DownHalfLeft,
        MoveDir_Down,
        MoveDir_DownHalfRight,
        MoveDir_RightDown,
        MoveDir_RightHalfDown,
    }

    /// <summary>
    /// These angles lie half way between neighbours of the sixteen, which are 22.5 degrees apart,
    /// and so bound them.
    /// </summary>
    public const float DegressSin11_25 = 0.195090322f, DegressCos11_25 = 0.98078528f;
    public const float DegressSin33_75 = 0.555570233f, DegressCos33_75 = 0.831469612f;
    /// <summary>
    /// A sine is the cosine of what the angle lacks to 90 degrees, so the steep pairs are the flat
    /// ones swapped.
    /// </summary>
    public const float DegressSin56_25 = DegressCos33_75, DegressCos56_25 = DegressSin33_75;
    public const float DegressSin78_75 = DegressCos11_25, DegressCos78_75 = DegressSin11_25;
    /// <summary>
    /// Serves twice: in the vectors below and, by its cosine, as a bound when only eight directions
    /// count.
    /// </summary>
    public const float DegressSin22_50 = 0.382683432f, DegressCos22_50 = 0.923879533f;
    public const float DegressSin67_50 = DegressCos22_50, DegressCos67_50 = DegressSin22_50;
    public const float DegressSin45_00 = 0.707106781f, DegressCos45_00 = DegressSin45_00;

    public static readonly Vector3 RightPos = new(1, 0, 0);
    public static readonly Vector3 RightHalfUpPos = new(DegressCos22_50, 0, DegressSin22_50);
    public static readonly Vector3 RightUpPos = new(DegressCos45_00, 0, DegressSin45_00);
    public static readonly Vector3 UpHalfRightPos = new(DegressCos67_50, 0, DegressSin67_50);
    public static readonly Vector3 UpPos = new(0, 0, 1);
    public static readonly Vector3 UpHalfLeftPos = new(-DegressCos67_50, 0, DegressSin67_50);
    public static readonly Vector3 LeftUpPos = new(-DegressCos45_00, 0, DegressSin45_00);
    public static readonly Vector3 LeftHalfUpPos = new(-DegressCos22_50, 0, DegressSin22_50);
    public static readonly Vector3 LeftPos = new(-1, 0, 0);
    public static readonly Vector3 LeftHalfDownPos = new(-DegressCos22_50, 0, -DegressSin22_50);
    public static readonly Vector3 LeftDownPos = new(-DegressCos45_00, 0, -DegressSin45_00);
    public static readonly Vector3 DownHalfLeftPos = new(-DegressCos67_50, 0, -DegressSin67_50);
    public static readonly Vector3 DownPos = new(0, 0, -1);
    public static readonly Vector3 DownHalfRightPos = new(DegressCos67_50, 0, -DegressSin67_50);
    public static readonly Vector3 RightDownPos = new(DegressCos45_00, 0, -DegressSin45_00);
    public static readonly Vector3 RightHalfDownPos = new(DegressCos22_50, 0, -DegressSin22_50);

    /// <summary>
    /// The y part is an angle in degrees, clockwise from up, while the enum runs against the clock
    /// from right. Number n thus has 90 - 22.5 * (n - 1), brought into 0 to 360: for
    /// MoveDir_UpHalfLeft, 6, that is -22.5, hence 337.5.
    /// </summary>
    public static readonly Vector3 RightDir = new(0, 90, 0);
    public static readonly Vector3 RightHalfUpDir = new(0, 67.5f, 0);
    public static readonly Vector3 RightUpDir = new(0, 45, 0);
    public static readonly Vector3 UpHalfRightDir = new(0, 22.5f, 0);
    public static readonly Vector3 UpDir = new(0, 0, 0);
    public static readonly Vector3 UpHalfLeftDir = new(0, 337.5f, 0);
    public static readonly Vector3 LeftUpDir = new(0, 315, 0);
    public static readonly Vector3 LeftHalfUpDir = new(0, 292.5f, 0);
    public static readonly Vector3 LeftDir = new(0, 270, 0);
    public static readonly Vector3 LeftHalfDownDir = new(0, 247.5f, 0);
    public static readonly Vector3 LeftDownDir = new(0, 225, 0);
    public static readonly Vector3 DownHalfLeftDir = new(0, 202.5f, 0);
    public static readonly Vector3 DownDir = new(0, 180, 0);
    public static readonly Vector3 DownHalfRightDir = new(0, 157.5f, 0);
    public static readonly Vector3 RightDownDir = new(0, 135, 0);
    public static readonly Vector3 RightHalfDownDir = new(0, 112.5f, 0);

    private const float TriangleTolerance = 0.01f;

    /// <summary>
    /// Indexed by the value of MoveDir, so both must keep the same order. It must stay below the
    /// vectors, since static fields are set in textual order and it would otherwise copy them
    /// unset.
    /// </summary>
    private static readonly Vector3[] Directions =
    [
        Vector3.Zero,
        RightPos, RightHalfUpPos, RightUpPos, UpHalfRightPos, UpPos, UpHalfLeftPos, LeftUpPos, LeftHalfUpPos,
        LeftPos, LeftHalfDownPos, LeftDownPos, DownHalfLeftPos, DownPos, DownHalfRightPos, RightDownPos, RightHalfDownPos,
    ];

    /// <summary>The nearest of eight directions; down for none.</summary>
    public static MoveDir GetMoveDirTypeByPos_Eight(Vector3 pos) => Nearest(pos, 2, [DegressCos22_50, DegressCos67_50]);

    /// <summary>The nearest of all directions; down for none.</summary>
    public static MoveDir GetMoveDirTypeByPos_Sixteen(Vector3 pos) =>
        Nearest(pos, 1, [DegressCos11_25, DegressCos33_75, DegressCos56_25, DegressCos78_75]);

    /// <summary>The direction's unit vector on the ground.</summary>
    public static Vector3 GetMovePos(MoveDir type) => (uint)type < Directions.Length ? Directions[(int)type] : Vector3.Zero;

    /// <summary>Edges belong to the rectangle, whose corners follow one another.</summary>
    public static bool isINRect(Vector3 point, Vector3 a, Vector3 b, Vector3 c, Vector3 d) =>
        Multiply(point, a, b) * Multiply(point, d, c) <= 0 && Multiply(point, c, b) * Multiply(point, d, a) <= 0;

    /// <summary>
    /// A point inside cuts the triangle into three whose areas add up to the whole; outside they
    /// add up to more. For corners (0, 0), (2, 0) and (0, 2) the area is 2, but the point (2, 2)
    /// gives 2 + 2 + 2. The tolerance is an area and absorbs rounding.
    /// </summary>
    public static bool isINTriangle(Vector3 point, Vector3 a, Vector3 b, Vector3 c) =>
        MathF.Abs(triangleArea(a, b, c) - triangleArea(a, b, point) - triangleArea(a, point, c) - triangleArea(point, b, c)) <= TriangleTolerance;

    /// <summary>
    /// Cross product of the lines from p0 to p1 and to p2: its sign tells on which side p2 lies,
    /// and 0 means all three are in line. Swapping p1 and p2 turns the sign.
    /// </summary>
    private static float Multiply(Vector3 p1, Vector3 p2, Vector3 p0) => (p1.x - p0.x) * (p2.z - p0.z) - (p2.x - p0.x) * (p1.z - p0.z);

    private static float triangleArea(Vector3 a, Vector3 b, Vector3 c) => MathF.Abs(Multiply(a, b, c)) * 0.5f;

    /// <summary>
    /// Compares only the size of x with cosines, so pos must have length 1. The limits must fall
    /// from the flattest bound to the steepest, and step is 2 for eight directions, 1 for sixteen.
    /// </summary>
    private static MoveDir Nearest(Vector3 pos, int step, ReadOnlySpan<float> limits)
    {
        // Also catches the zero vector, which would otherwise come out as left.
        if (pos.x == 0)
            return pos.z > 0 ? MoveDir.MoveDir_Up : MoveDir.MoveDir_Down;
        var away = 0; // steps from right or left
        // With z at 0 the direction is plainly right or left, whatever the length.
        if (pos.z != 0 && MathF.Abs(pos.x) < limits[0])
        {
            away = step;
            foreach (var limit in limits[1..])
                away += MathF.Abs(pos.x) > limit ? 0 : step;
        }
        // Counts from right (1) or left (9), towards up (5) or down (13). For (0.5, 0, -0.866) in
        // sixteen steps, 0.5 is below three limits, so away is 3 and 17 - 3 gives 14,
        // MoveDir_DownHalfRight. Just below right, away is 0 and 17 would lie outside the enum,
        // hence the 1.
        var direction = (pos.x > 0, pos.z > 0) switch
        {
            (true, true) => 1 + away,
            (true, false) => away == 0 ? 1 : 17 - away,
            (false, true) => 9 - away,
            (false, false) => 9 + away,
        };
        return (MoveDir)direction;
    }
}
