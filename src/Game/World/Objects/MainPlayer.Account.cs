/*
 * Puts properties over the fields of m_AttrMainPlayer, so that writing a value also tells whoever
 * listens for its key. A setter hands its field by reference to Change, or to ChangeMoney for the
 * long amounts, and the helper compares, stores and then calls DispatchAtt. With tellsOld the
 * previous value travels along; without it listeners get null in its place. MaxExp dispatches by
 * itself, and the values from NewBieEudemonID to ResourceBag are stored without any announcement.
 * Writing to m_AttrMainPlayer directly bypasses all of this.
 */
namespace Game;

/// <summary>The hero's account values. Each change is announced under the value's key.</summary>
public partial class MainPlayer
{
    public long GameMoney
    {
        get => m_AttrMainPlayer.GameMoney;
        // The field is passed by ref so that the helper can both read the old amount and replace
        // it; a property could not be passed this way.
        set => ChangeMoney(ref m_AttrMainPlayer.GameMoney, value, EAttrObjects.GameMoney, tellsOld: true);
    }

    public long RealMoney
    {
        get => m_AttrMainPlayer.RealMoney;
        set => ChangeMoney(ref m_AttrMainPlayer.RealMoney, value, EAttrObjects.RealMoney, tellsOld: true);
    }

    public long CurrencyType1
    {
        get => m_AttrMainPlayer.CurrencyType1;
        set => ChangeMoney(ref m_AttrMainPlayer.CurrencyType1, value, EAttrObjects.CurrencyType1, tellsOld: true);
    }

    public long CurrencyType2
    {
        get => m_AttrMainPlayer.CurrencyType2;
        // No old amount is sent for this currency, so a listener that works out a gain or loss
        // can't do it from the event alone.
        set => ChangeMoney(ref m_AttrMainPlayer.CurrencyType2, value, EAttrObjects.CurrencyType2);
    }

    public uint Tried
    {
        get => m_AttrMainPlayer.Tried;
        // Going from 30 to 25 dispatches 25 with 30 as the old value, from which a listener can
        // tell that 5 were spent.
        set => Change(ref m_AttrMainPlayer.Tried, value, EAttrObjects.Tried, tellsOld: true);
    }

    public uint Exp
    {
        get => m_AttrMainPlayer.Exp;
        // The value is not measured against MaxExp, and no level follows from it here; whoever
        // sets it must supply an amount that already fits.
        set => Change(ref m_AttrMainPlayer.Exp, value, EAttrObjects.Exp);
    }

    public uint MaxExp
    {
        get => m_AttrMainPlayer.MaxExp;
        set
        {
            m_AttrMainPlayer.MaxExp = value;
            // Bypasses Change, so listeners must bear an event that brings the same maximum again.
            DispatchAtt(EAttrObjects.MaxExp, value); // also when the value stays
        }
    }

    public uint Power
    {
        get => m_AttrMainPlayer.Power;
        set => Change(ref m_AttrMainPlayer.Power, value, EAttrObjects.Power);
    }

    public uint VIPLevel
    {
        get => m_AttrMainPlayer.VIPLevel;
        set => Change(ref m_AttrMainPlayer.VIPLevel, value, EAttrObjects.VIPLevel);
    }

    public uint EatFoodCount
    {
        get => m_AttrMainPlayer.EatFoodCount;
        set => Change(ref m_AttrMainPlayer.EatFoodCount, value, EAttrObjects.EatFoodCount);
    }

    public uint DayPeiYangCount
    {
        get => m_AttrMainPlayer.DayPeiYangCount;
        set => Change(ref m_AttrMainPlayer.DayPeiYangCount, value, EAttrObjects.DayPeiYangCount);
    }

    public byte MaxStepLev
    {
        get => m_AttrMainPlayer.MaxStepLev;
        set => Change(ref m_AttrMainPlayer.MaxStepLev, value, EAttrObjects.MaxStepLev);
    }

    public byte CurStepLev
    {
        get => m_AttrMainPlayer.CurStepLev;
        // Level and star are announced one by one. When both change, a listener to the first event
        // still reads the old value of the other.
        set => Change(ref m_AttrMainPlayer.CurStepLev, value, EAttrObjects.CurStepLev);
    }

    public byte CurStepStar
    {
        get => m_AttrMainPlayer.CurStepStar;
        set => Change(ref m_AttrMainPlayer.CurStepStar, value, EAttrObjects.CurStepStar);
    }

    public uint HeadIcon
    {
        get => m_AttrMainPlayer.HeadIcon;
        set => Change(ref m_AttrMainPlayer.HeadIcon, value, EAttrObjects.HeadIcon);
    }

    public uint HeadFrameIcon
    {
        get => m_AttrMainPlayer.HeadFrameIcon;
        set => Change(ref m_AttrMainPlayer.HeadFrameIcon, value, EAttrObjects.HeadFrameIcon);
    }

    public ushort DrawEudTimes
    {
        get => m_AttrMainPlayer.DrawEudTimes;
        set => Change(ref m_AttrMainPlayer.DrawEudTimes, value, EAttrObjects.DrawEudTimes);
    }

    public ushort BuyTiredTimes
    {
        get => m_AttrMainPlayer.BuyTiredTimes;
        // A ushort ends at 65535; one more in unchecked arithmetic gives 0, which would be stored
        // and announced like any other change.
        set => Change(ref m_AttrMainPlayer.BuyTiredTimes, value, EAttrObjects.BuyTiredTimes);
    }

    public ushort BuyMoneyTimes
    {
        get => m_AttrMainPlayer.BuyMoneyTimes;
        set => Change(ref m_AttrMainPlayer.BuyMoneyTimes, value, EAttrObjects.BuyMoneyTimes);
    }

    public uint OnlineTime
    {
        get => m_AttrMainPlayer.OnlineTime;
        // Moves only when somebody assigns it; the property does no counting between two
        // assignments.
        set => Change(ref m_AttrMainPlayer.OnlineTime, value, EAttrObjects.OnlineTime);
    }

    public uint FreeDrawEudTime
    {
        get => m_AttrMainPlayer.FreeDrawEudTime;
        set => Change(ref m_AttrMainPlayer.FreeDrawEudTime, value, EAttrObjects.FreeDrawEudTime);
    }

    public uint FreeDrawItemTime
    {
        get => m_AttrMainPlayer.FreeDrawItemTime;
        set => Change(ref m_AttrMainPlayer.FreeDrawItemTime, value, EAttrObjects.FreeDrawItemTime);
    }

    public uint Energy
    {
        get => m_AttrMainPlayer.Energy;
        set => Change(ref m_AttrMainPlayer.Energy, value, EAttrObjects.Energy, tellsOld: true);
    }

    public ushort BuyEnergyTimes
    {
        get => m_AttrMainPlayer.BuyEnergyTimes;
        set => Change(ref m_AttrMainPlayer.BuyEnergyTimes, value, EAttrObjects.BuyEnergyTimes);
    }

    public byte EudDepotLev
    {
        get => m_AttrMainPlayer.EudDepotLev;
        set => Change(ref m_AttrMainPlayer.EudDepotLev, value, EAttrObjects.EudDepotLev);
    }

    public uint Prestige
    {
        get => m_AttrMainPlayer.Prestige;
        // Unsigned values have no floor at 0 as the long amounts do. In unchecked arithmetic 3 - 5
        // is 4294967294 before the setter sees it, so compare before subtracting.
        set => Change(ref m_AttrMainPlayer.Prestige, value, EAttrObjects.Prestige, tellsOld: true);
    }

    public uint CurrencyType4
    {
        get => m_AttrMainPlayer.CurrencyType4;
        set => Change(ref m_AttrMainPlayer.CurrencyType4, value, EAttrObjects.CurrencyType4, tellsOld: true);
    }

    public uint CurrencyType5
    {
        get => m_AttrMainPlayer.CurrencyType5;
        set => Change(ref m_AttrMainPlayer.CurrencyType5, value, EAttrObjects.CurrencyType5, tellsOld: true);
    }

    public uint CurrencyType6
    {
        get => m_AttrMainPlayer.CurrencyType6;
        set => Change(ref m_AttrMainPlayer.CurrencyType6, value, EAttrObjects.CurrencyType6, tellsOld: true);
    }

    public uint FreePoint
    {
        get => m_AttrMainPlayer.FreePoint;
        set => Change(ref m_AttrMainPlayer.FreePoint, value, EAttrObjects.FreePoint, tellsOld: true);
    }

    public uint UnionMoney
    {
        get => m_AttrMainPlayer.UnionMoney;
        set => Change(ref m_AttrMainPlayer.UnionMoney, value, EAttrObjects.UnionMoney, tellsOld: true);
    }

    public uint ChampionMoney
    {
        get => m_AttrMainPlayer.ChampionMoney;
        set => Change(ref m_AttrMainPlayer.ChampionMoney, value, EAttrObjects.ChampionMoney, tellsOld: true);
    }

    public uint GlobalMoney
    {
        get => m_AttrMainPlayer.GlobalMoney;
        set => Change(ref m_AttrMainPlayer.GlobalMoney, value, EAttrObjects.GlobalMoney, tellsOld: true);
    }

    public byte PvpBoxStar
    {
        get => m_AttrMainPlayer.PvpBoxStar;
        // Sent apart from PvpBoxStarTime; a listener that needs both should read them again on
        // either event.
        set => Change(ref m_AttrMainPlayer.PvpBoxStar, value, EAttrObjects.PvpBoxStar);
    }

    public uint PvpBoxStarTime
    {
        get => m_AttrMainPlayer.PvpBoxStarTime;
        set => Change(ref m_AttrMainPlayer.PvpBoxStarTime, value, EAttrObjects.PvpBoxStarTime);
    }

    public uint RechargeMark
    {
        get => m_AttrMainPlayer.RechargeMark;
        set => Change(ref m_AttrMainPlayer.RechargeMark, value, EAttrObjects.RechargeMark);
    }

    /// <summary>
    /// Stored silently, like the properties after it. A screen that shows one must read it again by
    /// itself, or the setter must go through Change with a key of its own.
    /// </summary>
    public uint NewBieEudemonID
    {
        get => m_AttrMainPlayer.NewBieEudemonID;
        set => m_AttrMainPlayer.NewBieEudemonID = value;
    }

    public uint AccountID
    {
        get => m_AttrMainPlayer.AccountID;
        set => m_AttrMainPlayer.AccountID = value;
    }

    public uint ServerID
    {
        get => m_AttrMainPlayer.ServerID;
        set => m_AttrMainPlayer.ServerID = value;
    }

    public uint CreateTime
    {
        get => m_AttrMainPlayer.CreateTime;
        set => m_AttrMainPlayer.CreateTime = value;
    }

    public byte NewbiePass
    {
        get => m_AttrMainPlayer.NewbiePass;
        set => m_AttrMainPlayer.NewbiePass = value;
    }

    public uint NormalPro
    {
        get => m_AttrMainPlayer.NormalPro;
        set => m_AttrMainPlayer.NormalPro = value;
    }

    public byte ResourceBag
    {
        get => m_AttrMainPlayer.ResourceBag;
        set => m_AttrMainPlayer.ResourceBag = value;
    }

    /// <summary>
    /// The struct constraint makes the old value a copy, and IEquatable lets the comparison run
    /// without boxing. An equal value ends the call, so setting 25 twice dispatches once.
    /// </summary>
    private void Change<T>(ref T field, T value, EAttrObjects key, bool tellsOld = false) where T : struct, IEquatable<T>
    {
        if (field.Equals(value))
            return;
        // Has to be taken before the field is overwritten, or old and new would be the same.
        object? old = tellsOld ? field : null;
        // Stored before the dispatch, so a listener that reads the property instead of the
        // argument gets the new value too.
        field = value;
        DispatchAtt(key, value, old);
    }

    /// <summary>Money never shows below 0.</summary>
    private void ChangeMoney(ref long field, long value, EAttrObjects key, bool tellsOld = false)
    {
        // Compares the amount as passed, before the floor is applied: -5 on a field of 0 counts as
        // different and announces 0.
        if (field == value)
            return;
        object? old = tellsOld ? field : null;
        field = Math.Max(0, value);
        // Sends the field, not the argument: 100 set to -20 is stored and announced as 0, with 100
        // as the old amount if tellsOld is set.
        DispatchAtt(key, field, old);
    }
}
