/*
 * Places the hero by hand near a passage, a person and a monster, and checks when each of them
 * reacts. Talks, by touch or by nearness, end in the list that the constructor hangs on the Talk
 * signal, so the tests compare its growing length. TalksAt moves the hero and lets the other one
 * breathe once; Step does the same for a monster, but with time passing. The object manager and
 * the hero are shared through GameInstance, so the constructor's setup must come before anything
 * appears.
 */
namespace Game.Tests;

/// <summary>What happens when the hero comes near somebody, or touches them.</summary>
public sealed class EncounterTests : IDisposable
{
    private readonly DataFolders folders = new();
    private readonly List<QVGameObject> talked = [];

    public EncounterTests()
    {
        GameInstance.confgis = new DBConfigManager();
        GameInstance.confgis.cfgLevelEntryMgr.ItemTable[101] = new CfgLevelEntry { id = 101, PosX = 40, PosZ = 0 };
        QVScene.SetNoFilter(true);
        objects.signals.Talk.AddListener(talked.Add);
    }

    private static ObjectManager objects => GameInstance.objectManager;

    private static MainPlayer Hero => GameInstance.hero;

    public void Dispose() => folders.Dispose();

    [Fact]
    public void A_passage_fires_once_each_time_he_comes()
    {
        var passage = objects.AppearTransPoint(new TransPointAppearInfo(101))!;
        // Table places count in halves: PosX 40 is 20 in the world.
        Assert.Equal((new Vector3(20, 0, 0), passage), (passage.Position, TransPoint.GetByIndex(101)));

        // The passage reacts at a distance of 1.5 but not at 1.6. Standing in it adds nothing;
        // going 2 away and coming back fires again. The order of the places matters, as each call
        // builds on the one before.
        Assert.Equal([0, 1, 1, 1, 2], new[] { 18.4f, 18.5f, 20, 22, 20 }.Select(x => TalksAt(passage, x)));
        TalksAt(passage, 0);
        // After this call the next entry is swallowed, and the count stays at 2.
        TransPoint.NotTrigger(); // he comes out of it
        Assert.Equal(2, TalksAt(passage, 20));
    }

    [Fact]
    public void People_talk_when_touched_from_near_or_when_they_are_of_that_kind()
    {
        var person = objects.AppearNPC(new NPCAppearInfo(10001, new Vector3(10, 0, 0), Vector3.Zero, false, false))!;
        Hero.Position = new Vector3(10, 0, 0.7f);
        person.QVOnMouseUpAsButton(0); // nobody made him touchable
        person.IsSelectEffect = true;
        person.QVOnMouseUpAsButton(1);
        Assert.Empty(talked);
        person.QVOnMouseUpAsButton(0);
        Assert.Same(person, Assert.Single(talked));
        // He stands at z 0.7 and is turned to face the person at z 0.
        Assert.Equal(180, Hero.Direction.y, 0.01f);

        person.IsNearTrigger = true;
        // Somebody already near when the trigger is set doesn't set it off. He must first leave,
        // to 3.1 away, and come back to 3.
        Assert.Equal([1, 1, 2, 2], new[] { 10f, 6.9f, 7, 8 }.Select(x => TalksAt(person, x)));
    }

    [Fact]
    public void A_monster_chases_whom_it_sees_and_gives_up_far_from_home()
    {
        var monster = objects.AppearMonster(new MonsterAppearInfo(new Vector3(50, 0, 50), Vector3.Zero))!;
        Hero.Position = new Vector3(20, 0, 50);
        for (var i = 0; i < 300; i++)
        {
            Step(monster);
            // With the hero 30 away the monster strolls for 30 seconds and stays within 4 of its
            // home.
            Assert.InRange(Vector3.Distance(monster.Position, monster.mOrignPos), 0, 4.01f);
        }

        Hero.Position = monster.Position + new Vector3(5, 0, 0);
        Step(monster);
        Assert.True(monster.m_bBeAttacker);
        for (var i = 0; i < 100 && monster.m_bBeAttacker; i++)
        {
            // The hero keeps 5 ahead like a bait, so the monster can't reach him and must at some
            // time give up. When the flag falls it is home again.
            Hero.Position = monster.Position + new Vector3(5, 0, 0);
            Step(monster);
        }
        Assert.Equal((false, monster.mOrignPos, false), (monster.m_bBeAttacker, monster.Position, HardWareManager.instance.LockMouse));

        Hero.Position = monster.Position + new Vector3(1, 0, 0);
        Step(monster);
        Assert.True(HardWareManager.instance.LockMouse); // the fight begins
    }

    private int TalksAt(QVGameObject other, float x)
    {
        Hero.Position = new Vector3(x, 0, 0);
        other.Breathe();
        return talked.Count;
    }

    private static void Step(Monster monster)
    {
        Host.Step();
        Clock.SkipVirtual(0.1);
        monster.Breathe();
        monster.LastBreatheTime = Clock.Now;
    }
}
