/*
 * Extends the player attributes with the values kept for the hero alone, such as money, counters
 * and progress. These are bare fields without checks or change signals, so whoever writes them
 * must tell others.
 */
namespace Game;

/// <summary>Attributes of the hero.</summary>
public class AttrMainPlayer : AttrPlayer
{
    public long GameMoney;
    public long RealMoney;
    public long CurrencyType1;
    public long CurrencyType2;
    public uint Power;
    public uint FightRemain;
    public uint HealthBuyCount;
    public uint VIPLevel;
    public uint EatFoodCount;
    public uint ShengWangValue;
    public uint TotalShengWangValue;
    public uint DayPeiYangCount;
    /// <summary>
    /// Needs the full 64 bits; a cast to uint would cut larger values.
    /// </summary>
    public ulong GuildId;
    public ulong Recharge;
    public uint VipAward;
    public uint Tried;
    public byte MaxStepLev;
    public byte CurStepLev;
    public byte CurStepStar;
    public uint HeadIcon;
    public uint HeadFrameIcon;
    /// <summary>
    /// Holds at most 65535, and arithmetic on it yields an int that must be cast back.
    /// </summary>
    public ushort DrawEudTimes;
    public ushort BuyTiredTimes;
    public ushort BuyMoneyTimes;
    public uint OnlineTime;
    /// <summary>
    /// Starts at 4294967295 and not at zero, so comparisons before the first assignment see a huge
    /// value.
    /// </summary>
    public uint FreeDrawEudTime = uint.MaxValue;
    public uint FreeDrawItemTime = uint.MaxValue;
    public uint Energy;
    public ushort BuyEnergyTimes;
    public byte EudDepotLev;
    public uint Prestige;
    public uint FreePoint;
    public uint CurrencyType4;
    public uint CurrencyType5;
    public uint CurrencyType6;
    public uint UnionMoney;
    public uint ChampionMoney;
    public uint GlobalMoney;
    public uint NewBieEudemonID;
    public byte PvpBoxStar;
    public uint PvpBoxStarTime;
    public uint AccountID;
    public uint ServerID;
    public uint CreateTime;
    public byte NewbiePass;
    public uint NormalPro;
    public byte ResourceBag;
    public uint RechargeMark;
}
