namespace Game;

// Objects come into the world when server or scene announce them. Of the other players only so many show their models.
public partial class ObjectManager
{
    private int mMaxDisplayObj = 3;
    private int mCurDisObj;

    /// <summary>How many other players may show their models at once.</summary>
    public int MaxDisplayObj => mMaxDisplayObj;

    // ---- announced by the server: shown when their data has come ----

    public Player? On_SC_PlayerAppear(uint id) => Await(id, static id => new Player(id));

    public Eudemon? On_SC_EudemonAppear(uint id) => Await(id, static id => new Eudemon(id));

    public Npc? On_SC_NpcAppear(uint id)
    {
        var npc = Await(id, static id => new Npc(id));
        Log.Write(LogLevel.WARN, "npcId is {0}", [id]);
        return npc;
    }

    public void On_SC_ObjectAppearData(byte type, uint id, object? msg)
    {
        if (GetObject(id) is not { } obj)
        {
            Log.Write(LogLevel.WARN, "objectType is {0} objectID is {1}", [type, id]);
            return;
        }
        obj.Appear();
        obj.IsWaitAppearData = false;
    }

    // ---- announced by the scene: shown at once. Nothing when something else has the id ----

    public Npc? AppearNPC(NPCAppearInfo info)
    {
        if (Obtain(info.ID, static id => new Npc(id)) is not { } npc)
            return null;
        npc.SetAppearData(info);
        npc.HeadBoardType = GetHeadPanel(EObjectType.Npc);
        npc.Appear();
        return npc;
    }

    public TransPoint? AppearTransPoint(TransPointAppearInfo info)
    {
        if (Obtain(info.ID, static id => new TransPoint(id)) is not { } point)
            return null;
        point.Name = "TransPoint_" + info.ID;
        point.SetAppearData(info);
        point.Appear();
        return point;
    }

    public Monster? AppearMonster(MonsterAppearInfo info)
    {
        var monster = Obtain(info.ID, static id => new Monster(id));
        monster?.SetAppearData(info);
        monster?.Appear();
        return monster;
    }

    public Eudemon? AppearEudemon(TransPointAppearInfo info)
    {
        var eudemon = Obtain(info.ID, static id => new Eudemon(id));
        eudemon?.Appear();
        return eudemon;
    }

    public Trainer? AppearTrainer(TrainerAppearInfo info)
    {
        var trainer = Obtain(info.ID, static id => new Trainer(id));
        trainer?.Appear();
        return trainer;
    }

    // ---- on and off the screen ----

    /// <summary>Shows an object on the ground; another player beyond the limit comes without a model.</summary>
    public void AppearObj(QVGameObject? obj)
    {
        if (obj is null)
            return;
        if (obj is { ObjectType: EObjectType.OtherPlayer, IsAppear: false })
        {
            obj.visibleModel = mCurDisObj < mMaxDisplayObj;
            if (obj.visibleModel)
                mCurDisObj++;
        }
        else if (obj.ObjectType == EObjectType.Eudemon)
        {
            obj.HeadBoardType = GetHeadPanel(EObjectType.Eudemon);
        }
        var place = obj.Position;
        GameInstance.scene.FixTerrainHeight(ref place);
        obj.Position = place;
        obj.Appear();
    }

    /// <summary>Hides an object. Another player's model makes room for the next.</summary>
    public void DisAppearObj(QVGameObject? obj)
    {
        if (obj is { ObjectType: EObjectType.OtherPlayer, visibleModel: true })
        {
            if (obj.IsAppear)
                mCurDisObj--;
            if (mCurDisObj < mMaxDisplayObj && NextInLine(obj) is { } next)
            {
                next.visibleModel = true;
                mCurDisObj++;
            }
        }
        obj?.DisAppear();
    }

    public void SetMaxObject(int count)
    {
        if (mMaxDisplayObj == count)
            return;
        mMaxDisplayObj = count;
        RefreshObj();
    }

    private QVGameObject? NextInLine(QVGameObject leaving)
    {
        foreach (var id in m_AllObject[EObjectType.OtherPlayer])
        {
            if (GetObject(id) is { IsAppear: true, visibleModel: false } player && player != leaving)
                return player;
        }
        return null;
    }

    /// <summary>Hides or reveals the models of other players until as many show as may. Who is off screen is counted when he comes back.</summary>
    private void RefreshObj()
    {
        var players = m_AllObject[EObjectType.OtherPlayer].Select(GetObject).OfType<QVGameObject>().ToList();
        mCurDisObj = Math.Max(0, mCurDisObj);
        if (mMaxDisplayObj == 0 && mCurDisObj > 0)
        {
            players.ForEach(static player => player.visibleModel = false);
            mCurDisObj = 0;
        }
        foreach (var player in players)
        {
            if (mCurDisObj > mMaxDisplayObj && player is { visibleModel: true, IsAppear: true })
            {
                player.visibleModel = false;
                mCurDisObj--;
            }
            else if (mCurDisObj < mMaxDisplayObj && player is { visibleModel: false, IsAppear: true })
            {
                player.visibleModel = true;
                mCurDisObj++;
            }
        }
    }

    private T? Await<T>(uint id, Func<uint, T> make) where T : QVGameObject
    {
        var obj = Obtain(id, make);
        obj?.IsWaitAppearData = true;
        return obj;
    }

    /// <summary>The object with that id, made now if there is none.</summary>
    private T? Obtain<T>(uint id, Func<uint, T> make) where T : QVGameObject
    {
        if (GetObject(id) is { } known)
        {
            if (known is not T)
                Log.Write(LogLevel.ERROR, "{0} is a {1}, so no {2} can appear under that id", [id, known.GetType().Name, typeof(T).Name]);
            return known as T;
        }
        var made = make(id);
        AddObject(made);
        return made;
    }
}
