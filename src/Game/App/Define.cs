/*
 * Holds fixed limits and distances as compile-time constants, whose values are built into the code
 * that uses them, so dependent assemblies must be rebuilt after a change. The two vectors are
 * static readonly because a struct can't be const.
 */
namespace Game;

/// <summary>Rules of the game world that the client knows.</summary>
public static class Define
{
    public const int POLICY_SERVER_PORT = 44444;
    public const int MAX_ACCOUNT_NAME_LEN = 21;
    public const int MAX_ACCOUNT_PASSWORD_LEN = 21;
    public const int MAX_PLAYER_NAME_LEN = 20;
    public const int MIN_PLAYER_NAME_LEN = 2;
    public const float CONFIG_RATE_BASE = 10000;
    public const uint DEFAULT_SHOW_PLAYER_NUM = 100;
    public const float CELL_SIZE = 1;
    public const int MAX_CHAT_DATA_LEN = 200;
    public const float GOOD_NPC_CLICK_DISTANCE = 3;
    public const float MAX_NPC_CLICK_DISTANCE = 4;
    public const float REGION_ENTER_DISTANCE = 3;
    /// <summary>
    /// The leave distance is larger than the enter distance, so at 3.5 neither limit is crossed.
    /// </summary>
    public const float REGION_LEAVE_DISTANCE = 4;
    public static readonly Vector3 PLAYER_FIGHT_DIRECTION = new(0, 90, 0);
    public static readonly Vector3 PLAYER_FIGHT_POSITION = new(-14, 0, 0);
    public const uint MAX_CLASS_LEVEL = 7;
    public const float DEAD_DESTROY_DELAY = 2;
    public const float GRAVITATIONAL_ACCELERATION = -10;
    public const string Money_Icon_Id = "12000540";
    public const string RealMoney_Icon_Id = "12000541";
}
