/*
 * Plays skills from the design tables in a battle between two chosen strays. Build makes the
 * controls and gives ClientView two callbacks: Opened starts the battle with the current pair and
 * speed, Closed ends it and puts the speed back to 1. The callbacks and buttons share the captured
 * near and far, so a choice made before the view is ready is kept and used when it opens.
 */
using System.Collections;

namespace Sample.Gallery;

/// <summary>Every skill of the tables between two strays of one's choice, as fast or slow as one likes. Here one tunes them.</summary>
public sealed class SkillsPage : IGalleryPage
{
    private const int Columns = 2;
    private const float ButtonScale = 0.58f;
    private const float RowHeight = 28;
    private const float Fastest = 3;

    private readonly MadeBattle battle = new();
    private float speed = 1;
    private bool isByFar;
    /// <summary>
    /// Keeps the magics' Init and the battle facade's Startup to one run per page object, however
    /// often the view opens.
    /// </summary>
    private bool isReady;

    public string Title => "Skills";

    public void Build(SceneObject parent, WidgetKit kit)
    {
        if (!ClientView.IsPossible)
        {
            kit.Label(parent, "Skills show when the sample world is built: start \"./run gallery\".", 0, 0, 800, 40, 24, GallerySkin.Ink);
            return;
        }
        parent.Find("panel")!.SetActive(false);
        var tables = new SampleTables();
        var strays = tables.Design.cfgEudemonBaseMgr.ItemTable.Values.ToList();
        // Takes the second and fourth rows, so the table needs at least four.
        var (near, far) = (strays[1], strays[3]);
        var view = parent.AddComponent<ClientView>();
        view.Opened = () =>
        {
            if (!isReady)
            {
                GameInstance.model.magics.Init();
                new BattleFacade().Startup();
                isReady = true;
            }
            battle.Open(near, far);
            GameSpeed.instance.Chosen = speed;
        };
        view.Closed = () =>
        {
            battle.Close();
            GameSpeed.instance.Chosen = 1;
        };

        // The button starts with an empty action because its real handler needs the button itself,
        // to change its caption.
        var nearButton = kit.Button(parent, tables.Say(near.name), -290, 282, 160, () => { }, "button_leaf");
        nearButton.Clicked = () => Change(ref near, nearButton);
        var farButton = kit.Button(parent, tables.Say(far.name), -120, 282, 160, () => { }, "button_leaf");
        farButton.Clicked = () => Change(ref far, farButton);
        var user = kit.Toggle(parent, "Far one acts", -16, 282);
        user.Owner.GetComponentInChildren<Label>()!.Color = GallerySkin.Cream;
        user.Changed += () => isByFar = user.Value;
        var pace = kit.Label(parent, "Speed 1.0", 372, 282, 110, 26, 18, GallerySkin.Cream);
        var slider = kit.Slider(parent, 230, 282, 150);
        slider.Changed += () =>
        {
            // Rounds to tenths and never goes below 0.1: a thumb at 0.5 gives 1.5, one at 0 gives
            // 0.1.
            speed = Math.Max(MathF.Round(slider.Value * Fastest, 1), 0.1f);
            pace.Text = $"Speed {speed:0.0}";
            if (view.IsReady)
                GameSpeed.instance.Chosen = speed;
        };
        // A third of the way stands for speed 1, which matches the label's first text.
        slider.Value = 1 / Fastest;

        var skills = tables.Design.cfgMagicBaseMgr.ItemTable.Values;
        for (var i = 0; i < skills.Count; i++)
        {
            var skill = skills[i];
            // Two columns, filled row by row: skill 0 stands at 322, 234, skill 1 at 422, 234 and
            // skill 2 at 322, 206. The acting side is read at the click, not when the button is
            // made.
            var button = kit.Button(parent, tables.Say(skill.name), 322 + i % Columns * 100, 234 - i / Columns * RowHeight, 172, () => battle.Play(skill, isByFar), Look(skill));
            button.Owner.LocalScale = new Vector3(ButtonScale, ButtonScale, 1);
        }

        // Writes through the reference into near or far, so Opened sees the new stray as well.
        // After the last row the first follows, and a battle that is already on view is opened
        // anew.
        void Change(ref CfgEudemonBase stray, Button button)
        {
            stray = strays[(strays.IndexOf(stray) + 1) % strays.Count];
            button.Owner.GetComponentInChildren<Label>()!.Text = tables.Say(stray.name);
            if (view.IsReady)
                battle.Open(near, far);
        }
    }

    public IEnumerable Check(GalleryUser user)
    {
        var view = user.Page.GetComponent<ClientView>()!;
        for (var i = 0; i < 2000 && !view.IsReady; i++)
            yield return null;
        foreach (var step in user.Click(user.Find<Button>("Nudge").Owner))
            yield return step;
        user.Expect(battle.IsPlaying, "a skill should begin");
        for (var i = 0; i < 900 && battle.IsPlaying; i++)
            yield return null;
        user.Expect(!battle.IsPlaying, "a skill should end");
    }

    private static string Look(CfgMagicBase skill) => skill.power > 0 ? "button" : "button_calm";
}
