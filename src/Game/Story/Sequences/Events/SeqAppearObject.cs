/*
 * Firing the event either shows and poses the hero at once, or has the object manager create a
 * person and dresses up his model. That second step, Prepare, needs the main model's Behaviour: if
 * it is there already, Prepare runs directly, otherwise OnMainModelLoaded runs it later and then
 * calls luaFunOnModelLoaded. EndEvent takes the hero or person away again only if bDisAppeatAsEnd
 * is set.
 */
namespace Game;

/// <summary>Brings a person of the tables, or the hero, to a place.</summary>
public class SeqAppearObject : TimelineEvent, IBehaviourListener, IModelListener
{
    [Stored] public uint objectId;
    [Stored] public Vector3 appearPos;
    [Stored] public Vector3 appearDir;
    [Stored] public EAnimName appearAnim = EAnimName.Idle;

    /// <summary>Called with id and parameters when the person is clicked.</summary>
    [Stored] public string luaFunOnMouseUpAsButton = "";

    [Stored] public float[] luaFunParam = [];
    [Stored] public bool bDisAppeatAsEnd;
    [Stored] public bool IsHero;
    [Stored] public string luaFunOnModelLoaded = "";
    [Stored] public bool bPushOnTerrain = true;
    [Stored] public bool bShowShadows = true;
    [Stored] public float scale = 1;

    /// <summary>The person can't be touched.</summary>
    [Stored] public bool delCharacterCtrl;

    private Npc? m_npc;
    /// <summary>
    /// The model whose loading is still waited for; null when there is no wait, which makes
    /// StopWaiting do nothing.
    /// </summary>
    private QVObjectModel? awaited;

    public override void FireEvent()
    {
        if (IsHero)
        {
            var hero = GameInstance.hero;
            hero.Appear();
            (hero.Direction, hero.Position) = (appearDir, appearPos);
            hero.ObjectModel?.mainModel?.PlayAnimation(appearAnim, 1, false, 0);
            return;
        }
        // Notes the person's model with the sequence manager, so that its next release unloads it.
        // An id without a row in the table skips this, but the person is still asked for.
        if (GameInstance.confgis.cfgNpcBaseMgr.GetConfig(objectId) is { } row)
            GameInstance.sequencerMgr.AddToGCPool_Model(row.modelId);
        m_npc = GameInstance.objectManager.AppearNPC(new NPCAppearInfo(objectId, appearPos, appearDir, bPushOnTerrain, bShowShadows));
        if (m_npc?.ObjectModel is not { } model)
            return;
        if (model.mainModel?.Behaviour is not null)
        {
            Prepare(model);
            return;
        }
        awaited = model;
        model.mainModelLoaded += OnMainModelLoaded;
        model.AddModelListener(this);
    }

    public override void EndEvent()
    {
        if (!bDisAppeatAsEnd)
            return;
        if (IsHero)
        {
            GameInstance.hero.DisAppear();
            return;
        }
        GameInstance.objectManager.DisappearObject(EObjectType.Npc, objectId);
        m_npc?.QuitProduct();
    }

    public void QVOnMouseUpAsButton(int mouseCode) => LuaHook.CallNamed(luaFunOnMouseUpAsButton, objectId, luaFunParam);

    protected override void OnDestroyed() => StopWaiting();

    private void OnMainModelLoaded(QVObjectModel model)
    {
        // The main model can be reported without a Behaviour; the subscription then stays for a
        // later report.
        if (model.mainModel?.Behaviour is null)
            return;
        // Unsubscribes before preparing, so that another load of this model doesn't add the click
        // listener and call the script again.
        StopWaiting();
        Prepare(model);
        LuaHook.CallNamed(luaFunOnModelLoaded, objectId);
    }

    private void StopWaiting()
    {
        awaited?.mainModelLoaded -= OnMainModelLoaded;
        awaited = null;
    }

    private void Prepare(QVObjectModel model)
    {
        var figure = model.mainModel!;
        // Both callers get here only after FireEvent has found a model on m_npc, hence no null
        // check.
        m_npc!.Scale = scale;
        figure.Behaviour!.AddListener(this);
        figure.PlayAnimation(appearAnim, 1, false, 0);
        if (!delCharacterCtrl || figure.m_gameObject.Alive() is not { } owner)
            return;
        SwitchOff(owner);
        // Reaches the figure's own object and its direct children, not what lies deeper.
        for (var i = 0; i < owner.ChildCount; i++)
            SwitchOff(owner.GetChild(i));
    }

    private static void SwitchOff(SceneObject part)
    {
        // Colliders are disabled rather than removed, and a part without one is passed over.
        part.GetComponent<CapsuleCollider>()?.Enabled = false;
        part.GetComponent<BoxCollider>()?.Enabled = false;
    }
}
