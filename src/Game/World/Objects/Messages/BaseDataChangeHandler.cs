/*
 * Decodes a packet that carries key and value pairs for one object, and writes them to that
 * object's properties. HandPackage reads the header, finds the target and walks through the pairs,
 * while a static table tells by key which property is set, what type the target must have and how
 * large the number may be. Keys that the table lacks go to Keep, which stores and dispatches them
 * under their raw number. A pair that can't be applied is logged and passed over, and the next one
 * is still read.
 */
namespace Game;

/// <summary>Message 1017: attributes of a world object change. Keys without a property of their own are kept for scripts.</summary>
public sealed class BaseDataChangeHandler : IPacketHandler
{
    /// <summary>
    /// The kind is read once from the header and holds for all pairs, so one packet can't mix
    /// numbers and texts.
    /// </summary>
    private const byte Numbers = 0;
    private const byte Texts = 1;

    /// <summary>
    /// Where a lambda casts to byte or ushort, the entry also gives that type's maximum as its
    /// limit. Without it the cast would wrap: 256 for a byte property would be stored as 0, while
    /// now it is refused and logged. A new entry with a narrowing cast needs its limit, too.
    /// </summary>
    private static readonly Dictionary<EAttrObjects, Setter> setters = new()
    {
        [EAttrObjects.Name] = new(static (target, value) => target.Name = value.Text),
        [EAttrObjects.Level] = new(static (target, value) => target.Level = value.Number),
        [EAttrObjects.IdTitle] = new(static (target, value) => target.TitleID = value.Unsigned),
        [EAttrObjects.Profession] = OfPlayer(static (player, value) => player.Profession = value.Number),
        [EAttrObjects.RATTRIB] = OfPlayer(static (player, value) => player.MountIndex = (ushort)value.Number, ushort.MaxValue),
        [EAttrObjects.Money] = OfHero(static (hero, value) => hero.GameMoney = value.Number),
        [EAttrObjects.Emoney] = OfHero(static (hero, value) => hero.RealMoney = value.Number),
        [EAttrObjects.Tried] = OfHero(static (hero, value) => hero.Tried = value.Unsigned),
        [EAttrObjects.Exp] = OfHero(static (hero, value) => hero.Exp = value.Unsigned),
        [EAttrObjects.MaxExp] = OfHero(static (hero, value) => hero.MaxExp = value.Unsigned),
        [EAttrObjects.VIPLEV] = OfHero(static (hero, value) => hero.VIPLevel = value.Unsigned),
        [EAttrObjects.HeadIcon] = OfHero(static (hero, value) => hero.HeadIcon = value.Unsigned),
        [EAttrObjects.HeadFrameIcon] = OfHero(static (hero, value) => hero.HeadFrameIcon = value.Unsigned),
        [EAttrObjects.MAXSTEPLEV] = OfHero(static (hero, value) => hero.MaxStepLev = (byte)value.Number, byte.MaxValue),
        [EAttrObjects.CURSTEPLEV] = OfHero(static (hero, value) => hero.CurStepLev = (byte)value.Number, byte.MaxValue),
        [EAttrObjects.CURSTEPSTAR] = OfHero(static (hero, value) => hero.CurStepStar = (byte)value.Number, byte.MaxValue),
        [EAttrObjects.DrawEudTimes] = OfHero(static (hero, value) => hero.DrawEudTimes = (ushort)value.Number, ushort.MaxValue),
        [EAttrObjects.BUYTiredTimes] = OfHero(static (hero, value) => hero.BuyTiredTimes = (ushort)value.Number, ushort.MaxValue),
        [EAttrObjects.BUYMoneyTimes] = OfHero(static (hero, value) => hero.BuyMoneyTimes = (ushort)value.Number, ushort.MaxValue),
        [EAttrObjects.ONlineTime] = OfHero(static (hero, value) => hero.OnlineTime = value.Unsigned),
        [EAttrObjects.FreeDrawEudTime] = OfHero(static (hero, value) => hero.FreeDrawEudTime = value.Unsigned),
        [EAttrObjects.FreeDrawItemTime] = OfHero(static (hero, value) => hero.FreeDrawItemTime = value.Unsigned),
        [EAttrObjects.CurrencyType1] = OfHero(static (hero, value) => hero.CurrencyType1 = value.Number),
        [EAttrObjects.CurrencyType2] = OfHero(static (hero, value) => hero.CurrencyType2 = value.Number),
        [EAttrObjects.CurrencyType3] = OfHero(static (hero, value) => hero.FreePoint = value.Unsigned),
        [EAttrObjects.CurrencyType4] = OfHero(static (hero, value) => hero.CurrencyType4 = value.Unsigned),
        [EAttrObjects.CurrencyType5] = OfHero(static (hero, value) => hero.CurrencyType5 = value.Unsigned),
        [EAttrObjects.CurrencyType6] = OfHero(static (hero, value) => hero.CurrencyType6 = value.Unsigned),
        [EAttrObjects.CurrencyType7] = OfHero(static (hero, value) => hero.Energy = value.Unsigned),
        [EAttrObjects.CurrencyType8] = OfHero(static (hero, value) => hero.UnionMoney = value.Unsigned),
        [EAttrObjects.CurrencyType9] = OfHero(static (hero, value) => hero.ChampionMoney = value.Unsigned),
        [EAttrObjects.CurrencyType10] = OfHero(static (hero, value) => hero.GlobalMoney = value.Unsigned),
        [EAttrObjects.BUYEneny] = OfHero(static (hero, value) => hero.BuyEnergyTimes = (ushort)value.Number, ushort.MaxValue),
        [EAttrObjects.EudDepotLev] = OfHero(static (hero, value) => hero.EudDepotLev = (byte)value.Number, byte.MaxValue),
        [EAttrObjects.Prestige] = OfHero(static (hero, value) => hero.Prestige = value.Unsigned),
        [EAttrObjects.BOXSTAR] = OfHero(static (hero, value) => hero.PvpBoxStar = (byte)value.Number, byte.MaxValue),
        [EAttrObjects.BOXSTAR_LEAVETIME] = OfHero(static (hero, value) => hero.PvpBoxStarTime = value.Unsigned),
        [EAttrObjects.NEWBIEPASS] = OfHero(static (hero, value) => hero.NewbiePass = (byte)value.Number, byte.MaxValue),
        [EAttrObjects.RechargeMark] = OfHero(static (hero, value) => hero.RechargeMark = value.Unsigned),
    };

    public void HandPackage(NetPacket packet)
    {
        var body = packet.Bytes;
        // The tuple is evaluated from left to right, so the order of these reads is the order in
        // the packet.
        var (kind, id, count) = (body.readByte(), body.readUint(), body.readInt());
        if (kind is not (Numbers or Texts))
        {
            // The kind decides how a value is read, so with an unknown one not even the first pair
            // can be decoded.
            Log.Write(LogLevel.WARN, "Attributes of {0} come as the unknown kind {1}", [id, kind]);
            return;
        }
        // Null both when nothing has this id and when the object is no Character. The loop runs
        // all the same, and logs each key that found no target.
        var target = id == GameInstance.hero.ID ? GameInstance.hero : GameInstance.objectManager.GetObject(id) as Character;
        // The count may promise more than has come, and what is cut off says nothing.
        var shortest = kind == Numbers ? 8 : 6;
        // A pair of numbers takes 4 + 4 bytes. With a count of 3 but only 20 bytes left, two pairs
        // are read (20, 12, 4 left) and the loop ends. A count of zero or less reads nothing.
        for (; count > 0 && body.Left >= shortest; count--)
        {
            var key = body.readInt();
            // Read before the target and key are checked, so that a refused pair still moves the
            // reader on to the next key.
            var value = kind == Numbers ? new Value(body.readInt(), "") : new Value(0, body.readString());
            if (target is null)
                Log.Write(LogLevel.WARN, "更新目标:{0},属性{1}中找不到目标", [id, key]);
            else if (!setters.TryGetValue((EAttrObjects)key, out var setter))
                Keep(target, key, kind == Numbers ? value.Number : value.Text);
            else if (setter.Owner.IsInstanceOfType(target) && (setter.Most is not { } most || value.Number >= 0 && value.Number <= most))
                setter.Apply(target, value);
            else
                Log.Write(LogLevel.WARN, "Attribute {0} of {1} can't be {2}", [key, id, value.Number]);
        }
    }

    /// <summary>
    /// The value arrives boxed, as an int or a string according to the packet's kind; whoever reads
    /// it back must expect that type.
    /// </summary>
    private static void Keep(Character target, int key, object value)
    {
        // Stored before it is dispatched, so a listener that looks the key up already finds the
        // new value.
        target.DynSet(key, value);
        target.DispatchAtt(key, value, target.ID);
    }

    /// <summary>
    /// The cast holds because HandPackage checks Owner before it calls Apply. The hero passes as
    /// well, since MainPlayer derives from Player.
    /// </summary>
    private static Setter OfPlayer(Action<Player, Value> apply, int? most = null) =>
        new((target, value) => apply((Player)target, value), most, typeof(Player));

    /// <summary>
    /// Owner keeps these from other players: Money sent for one of them is logged, not applied.
    /// </summary>
    private static Setter OfHero(Action<MainPlayer, Value> apply, int? most = null) =>
        new((target, value) => apply((MainPlayer)target, value), most, typeof(MainPlayer));

    /// <summary>One of both, as the message's kind says.</summary>
    private readonly record struct Value(int Number, string Text)
    {
        /// <summary>The same bits: -1 stands for "none".</summary>
        public uint Unsigned => (uint)Number;
    }

    /// <summary>
    /// Without Most any number is accepted, negative ones included; with it only 0 to Most.
    /// </summary>
    private sealed record Setter(Action<Character, Value> Apply, int? Most, Type Owner)
    {
        /// <summary>
        /// For attributes that every Character has, with no limit.
        /// </summary>
        public Setter(Action<Character, Value> apply) : this(apply, null, typeof(Character))
        {
        }
    }
}
