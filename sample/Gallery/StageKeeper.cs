/*
 * Dresses and moves a player model purely by sending it events. The choices of body, head, weapon,
 * mount and selection live in fields here, not in the model, so Appear can send them all to a
 * fresh model after Leave. While the player is away, Send drops the events, yet the change methods
 * still update the fields. The companion is a second model that gets its events directly and needs
 * no Appear.
 */
namespace Sample.Gallery;

/// <summary>A player put together from the sample's models by the events that a world object sends.</summary>
public sealed class StageKeeper
{
    private const uint Board = EUIPanel.ePlayerHead, Ring = 900023;

    private static readonly uint[] bodies = [200011, 200001, 200004], heads = [201001, 201002], weapons = [202001, 202002, 202003];

    private readonly Player owner = new(1000001) { Name = "Ash" };
    private readonly QVObjectModel companion = new();
    private int body, head, weapon, stray;
    private bool isSelected;

    /// <summary>The look; none while the player is away.</summary>
    public QVObjectModel? Model { get; private set; }

    public ushort Mount { get; private set; }

    public void Appear()
    {
        // A second call must not replace a model that was never sent its destroy event.
        if (Model != null)
            return;
        Model = new QVObjectModel { mainQVGameObjID = owner.ID, QVGameObj = owner };
        Send(EModelEvent.evtName, owner.Name);
        Send(EModelEvent.evtHeadBoardType, Board);
        Send(EModelEvent.evtHeadSkeleton, ESkeleton.eCapsuleTop);
        Send(EModelEvent.evtModelId, bodies[body], true, true, 0u);
        Send(EModelEvent.evtPosition, Vector3.Zero);
        Send(EModelEvent.evtDirection, new Vector3(0, 20, 0), true);
        Send(EModelEvent.evtWeaponId, weapons[weapon]);
        WearHead();
        Send(EModelEvent.evtMountIndex, Mount);
        Send(EModelEvent.evtSelect, Ring, isSelected);
    }

    public void Leave()
    {
        // Has to go out before Model is cleared, since Send reaches nobody afterwards.
        Send(EModelEvent.evtDestroy);
        Model = null;
    }

    public void ChangeBody()
    {
        body = (body + 1) % bodies.Length;
        Send(EModelEvent.evtModelId, bodies[body], true, true, 0u);
        // The head depends on the body: going from body 0 to 1 sends head 0, and coming back to 0
        // sends the chosen head again.
        WearHead();
    }

    public void ChangeHead()
    {
        head = (head + 1) % heads.Length;
        WearHead();
    }

    public void ChangeWeapon()
    {
        weapon = (weapon + 1) % weapons.Length;
        Send(EModelEvent.evtWeaponId, weapons[weapon]);
    }

    /// <summary>0 gets off.</summary>
    public void Ride(ushort mount)
    {
        Mount = mount;
        Send(EModelEvent.evtMountIndex, mount);
    }

    public void Do(EAnimName move)
    {
        Send(EModelEvent.evtAnimation, move, 1f, false);
        // Idle and Run stand alone; other moves are followed by an Idle, sent with true as its
        // last argument.
        if (move is not (EAnimName.Idle or EAnimName.Run))
            Send(EModelEvent.evtAnimation, EAnimName.Idle, 1f, true);
    }

    public void Select()
    {
        isSelected = !isSelected;
        Send(EModelEvent.evtSelect, Ring, isSelected);
    }

    /// <summary>The next of the strays for company, with the lights on its bones and its aura.</summary>
    public void ChangeStray()
    {
        var strays = GameInstance.confgis.cfgEudemonBaseMgr.ItemTable.Values;
        // The counter only grows and the remainder wraps it: with three rows, calls give 0, 1, 2
        // and then 0 again.
        var row = strays[stray++ % strays.Count];
        // Set before the model id is sent, so that the callback is in place when loading ends,
        // with this row's id.
        companion.mainModelLoaded = model => model.HandleEvent(EModelEvent.evtAwakeEffect, [row.id]);
        companion.HandleEvent(EModelEvent.evtModelId, [row.id, true, true, row.BoneEffect]);
        companion.HandleEvent(EModelEvent.evtPosition, [new Vector3(-1.9f, 0, 0.4f)]);
        companion.HandleEvent(EModelEvent.evtScale, [row.scale]);
    }

    public void Show(bool isVisible) => Send(EModelEvent.evtVisibleModel, isVisible);

    // Only the first body comes without a head of its own.
    private void WearHead() => Send(EModelEvent.evtHeadId, body == 0 ? heads[head] : 0u);

    private void Send(EModelEvent evt, params object?[] args) => Model?.HandleEvent(evt, args);
}
