/*
 * Plays the same round twice, once in peace and once with scripts that raise, and compares what
 * the player saw. Both runs go through Play, which notes scene, windows and objects at fixed
 * moments and writes them to a file in its own installation. In the second run the coroutine
 * SpoilScripts first wraps the Lua hooks and then adds a raising listener to the signals it can
 * find, frame after frame. The test holds when the two files agree line by line.
 */
using System.Collections;

namespace Game.Road;

/// <summary>A script that raises stops nothing but itself.</summary>
public sealed class RaisingScriptTests
{
    private const uint Meadow = 1010700, Wild = 1001;
    private const uint MainInterface = 170;
    private const string Screens = "/screens.txt";

    /// <summary>Hooks that this world does without. One that raises must be no more than one that is absent.</summary>
    private const string AbsentHooks =
        """
        LuaLoginView.Init LuaLoginView.Hide LuaLoginView.Hided LuaLoginMediator.OnCreated LuaLoginMediator.OnShow LuaLoginMediator.OnHide
        HWAccLoginManage.C_SetHWAccLoginManage_NewUserFlag SceneData.CommonOnLoaded SceneData.CommonOnLeaveScene
        NewbieGuideController.DudgeDownLoadLvlPageForce LvlPageDownView.GetIsChooseEnd
        BattleEnterHandler.HandPackage BattleStartPlayHandler.HandPackage LuaBattleMagicModel.Abilitycondition
        LuaAppearBattleCharacterCommand.GetHandle LuaDisAppearBattleCharacterCommand.GetHandle LuaFightRoleInfoView.AppearBattleObj
        LuaAddBuffCommand.GetHandle LuaUpdateBuffCommand.GetHandle LuaRemoveBuffCommand.GetHandle NewTipBuffMediator.FilterBuff
        """;

    /// <summary>
    /// Answers two functions. The first has every function that the client may call by name do its work and raise then, unless
    /// it has an answer for the client; where scripts call it themselves, nothing changes. The second listens to a signal.
    /// </summary>
    private const string Raising =
        """
        local function raise(name) error(name .. " raises on purpose", 0) end

        local function spoil(owner, key, name)
          local hook = owner[key]
          owner[key] = function(...)
            local answers = hook and { hook(...) } or {}
            local caller = debug.getinfo(2, "S")
            if next(answers) ~= nil or caller and caller.what ~= "C" then return unpack(answers) end
            raise(name)
          end
        end

        local seen = { [_G] = true, [package.loaded] = true }

        local function spoilAll(owner, prefix)
          for key, value in pairs(owner) do
            if type(value) == "function" and debug.getinfo(value, "S").what == "Lua" then
              spoil(owner, key, prefix .. key)
            elseif type(value) == "table" and type(key) == "string" and not seen[value] and not getmetatable(value) then
              seen[value] = true
              spoilAll(value, prefix .. key .. ".")
            end
          end
        end

        return function(absent)
          package.loaded["Features.Connection"].forget = function() raise("forget") end
          spoilAll(_G, "")
          for module, hook in absent:gmatch("(%w+)%.([%w_]+)") do
            _G[module] = _G[module] or {}
            spoil(_G[module], hook, module .. "." .. hook)
          end
        end, function(signal, name)
          signal:AddListener(function() raise(name) end)
        end
        """;

    /// <summary>Words that float by in a battle are there for some frames only.</summary>
    private static readonly uint[] passing = [EUIPanel.eDialog, EUIPanel.eFly];

    [Fact]
    public void Who_plays_among_scripts_that_raise_at_every_signal_and_hook_sees_what_others_see()
    {
        using Installation quiet = new(), raising = new();
        // Each run has an installation of its own, so neither the saved data nor the notes of one
        // can reach the other. The files are read only after both runs.
        FreshStart.Run(quiet, PlayInPeace);
        FreshStart.Run(raising, PlayAmongRaisingScripts);
        Assert.Equal(File.ReadAllLines(quiet.Folder + Screens), File.ReadAllLines(raising.Folder + Screens));
    }

    private static void PlayInPeace(string folder) => Play(folder, static () => { });

    private static void PlayAmongRaisingScripts(string folder)
    {
        // This is the tail of the message that raise builds in the Lua text, such as "forget
        // raises on purpose". The two wordings have to stay alike.
        LoggedFaults.Expect("raises on purpose");
        Play(folder, static () => CoroutineManager.StartCoroutine(SpoilScripts()));
    }

    private static void Play(string folder, Action begin)
    {
        using var client = new RunningClient(folder, Player.AddMira);
        var player = new Player(client);
        var screens = new List<string>();
        client.EnterMainScene();
        // The scripts are spoiled only now because SpoilScripts needs the script manager, and
        // EnterMainScene waits until that has been initialised.
        begin();
        Look("the first window");

        player.EnterTown();
        Look("the town");
        // A window that unfolds does so each time.
        for (var time = 1; time <= 2; time++)
        {
            player.Click(MainInterface, "Ways/Settings");
            Look("the settings");
            player.Click(EUIPanel.eSystemSet, "Sheet/Close");
        }

        var fighter = new BattlePlayer(client, 1);
        // The listener calls Note and not Look, because Look steps frames and would do so in the
        // middle of a signal's dispatch.
        GameInstance.signals.battle.battlePhaseStart.AddListener(phase => Note($"round {phase.ucBout}"));
        fighter.Fight(0, Wild);
        Assert.Empty(fighter.Disagreements);
        screens.AddRange(fighter.Endings);
        Look("back from the battle");

        GameInstance.hero.NavigateTo(new MainPlayerStateNavigate.NavigateInfo(Meadow, new Vector3(40, 0, 40)));
        client.Await(static () => GameInstance.scene is { sceneId: Meadow, IsLoading: false }, "The meadow", 90);
        Look("the meadow");

        GameInstance.net.ReturnLoginScene();
        player.Await(EUIPanel.eLoginUI);
        Look("signed out");
        player.Click(EUIPanel.eLoginUI, "Enter");
        player.Await(MainInterface);
        Look("signed in again");
        // The notes reach the disk only at the end, when the whole round has gone through.
        File.WriteAllLines(folder + Screens, screens);

        void Look(string moment)
        {
            // Sixty frames pass before the note is taken, so a window caught halfway through
            // opening makes no difference between the runs.
            player.Settled();
            Note(moment);
        }

        void Note(string moment)
        {
            // One note is a line for the moment, a line for each open window and a line for each
            // object. A window 170 with the visible labels "A" and "B" gives "170: A | B"; labels
            // that are switched off are left out.
            screens.Add($"{moment}, scene {GameInstance.scene.sceneId}");
            screens.AddRange(Player.Open.Except(passing).Select(static panel => $"{panel}: {string.Join(" | ", ViewOf(panel).Owner.GetComponentsInChildren<Label>()
                .Where(static label => label.Owner.ActiveInHierarchy).Select(static label => label.Text))}"));
            screens.AddRange(GameInstance.objectManager.GetAllObjects().Select(static one => $"{one.ID} {one.Name} {one.visible}"));
        }
    }

    private static UIBaseView ViewOf(uint panel) => ((UITemplateMediator)GameInstance.ui.GetUIControl(panel)!).m_view!;

    /// <summary>Also those scripts raise that listen to what comes into the world later.</summary>
    private static IEnumerator SpoilScripts()
    {
        var scripts = LuaScriptMgr.Instance;
        // The Lua text has to answer exactly two functions, first the spoiler and then the
        // listener. Anything else ends the coroutine here, before a hook has been touched.
        if (scripts.lua.Run(Raising) is not [LuaFunction spoilHooks, LuaFunction listen])
            throw new InvalidOperationException();
        // Wraps the Lua functions reachable from the globals, then those named in the list. For
        // "LuaLoginView.Init" it makes the table LuaLoginView if there is none and puts a function
        // there that raises when the client calls it. A hook that has an answer still gives it.
        spoilHooks.Call(AbsentHooks);
        // Spoiling put a new function under the global name Update. The manager holds a reference
        // of its own, so it has to look the name up again or it would go on calling the unspoiled
        // one.
        scripts.updateFunc = scripts.lua.FindFunction("Update");

        // Sets and single signals share this one collection, which keeps a second listener off a
        // signal that is met again.
        var (signals, hero, known) = (GameInstance.signals, GameInstance.hero, new HashSet<object>());
        foreach (var feature in typeof(SignalInstance).GetFields())
            ListenToSet(feature.GetValue(signals)!);
        ListenToSet(signals.scene);
        ListenToSet(GameInstance.objectManager.signals);
        ListenToSet(SequencerModel.instance.signals);
        // The signal is found by the event's number written as text, while the listener is named
        // after the event.
        foreach (var number in Enum.GetValues<EEvent>())
            Listen(GameInstance.eventMgr.GetSignal($"{(int)number}")!, $"{number}");
        foreach (var key in Enum.GetValues<EAttrObjects>())
            Listen(hero.objAttr.getSignalByKey((int)key), $"{key}");
        Listen(hero.GetStateMachinceSignal(true), "Entering a state");
        Listen(hero.GetStateMachinceSignal(false), "Leaving a state");

        // Objects and windows appear throughout the play, so the search begins anew in each frame
        // and has no end of its own.
        while (true)
        {
            // The walk goes over a copy, so the sets may change meanwhile without breaking it.
            foreach (var (name, signal) in signals.SignalSets.Values.SelectMany(static module => module).ToArray())
                Listen(signal, name);
            // The hero may also stand among the objects; known makes the repetition harmless.
            foreach (var one in GameInstance.objectManager.GetAllObjects().Concat(GameInstance.model.battle.GetAllObjectList()).Append(hero))
            {
                ListenToSet(one.signals);
                ListenToSet(one.objAttr);
                if (one is Character character)
                    ListenToSet(character.buffSignal);
            }
            foreach (var view in Player.Open.Select(ViewOf))
            {
                // The views have no common type for their signals, so the property is looked up by
                // name, and a view without one is passed over.
                if (view.GetType().GetProperty("signals")?.GetValue(view) is { } set)
                    ListenToSet(set);
            }
            yield return null;
        }

        void ListenToSet(object set)
        {
            // A set is read through only once, which keeps the reflection below from being
            // repeated in each frame.
            if (!known.Add(set))
                return;
            // Only properties declared as some kind of BaseSignal count. The listener's name joins
            // type and property, so a logged fault tells which signal it came from.
            foreach (var property in set.GetType().GetProperties().Where(static one => one.PropertyType.IsAssignableTo(typeof(BaseSignal))))
                Listen((BaseSignal)property.GetValue(set)!, $"{set.GetType().Name}.{property.Name}");
        }

        void Listen(BaseSignal signal, string name)
        {
            if (known.Add(signal))
                listen.Call(signal, name);
        }
    }
}
