/*
 * Sets plain properties on fresh characters and checks which changes reach a listener, where
 * health is cut off, and which of several model sources wins.
 */
namespace Game.Tests;

public class CharacterAttributeTests
{
    [Fact]
    public void The_hero_announces_what_changes()
    {
        var hero = new MainPlayer(7);
        var told = new List<string>();
        hero.AddAttrListener((key, value, old) => told.Add($"{key} {value} {old}"));

        hero.GameMoney = 50;
        hero.GameMoney = 50;
        hero.GameMoney = -3;
        hero.Name = "Ada";
        hero.Level = 4;
        hero.MaxExp = 0;
        hero.Position = new Vector3(3.9f, 1, 2);

        // Setting 50 twice tells once, and -3 is kept as 0, hence the change from 50 to 0. The
        // name held the id before; level, experience and position had no old value, so nothing
        // follows their last space.
        Assert.Equal(
            ["110000 50 0", "110000 0 50", "2 Ada 7", "4 4 ", "10 0 ", $"10002 {hero.Position} "], told);
        // Cells are half a unit wide: 3.9 falls in cell 7, 2 in cell 4.
        Assert.Equal([7, 4], hero.TilePos.Select(static cell => (int)cell));
    }

    [Fact]
    public void Health_stays_between_death_and_its_maximum()
    {
        var character = new Character(1) { MaxHp = 30 };
        character.Hp = 50;
        Assert.Equal((30, false), (character.Hp, character.IsDead));
        character.Hp = -1;
        Assert.Equal((0, true), (character.Hp, character.IsDead));
    }

    [Fact]
    public void The_strongest_source_with_a_model_shows_it()
    {
        var character = new Character(1);
        character.SetModel(EModelCtrlType.eModelCtrl_Original, 10);
        character.SetModel(EModelCtrlType.eModelCtrl_ByBuff, 20);
        character.SetModel(EModelCtrlType.eModelCtrl_ByArmour, 30);
        // The buff outranks the armour set after it; model 0 takes a source out again.
        Assert.Equal(20u, character.ModelId);
        character.SetModel(EModelCtrlType.eModelCtrl_ByBuff, 0);
        Assert.Equal(30u, character.ModelId);
        character.SetModel(EModelCtrlType.eModelCtrl_ByArmour, 0);
        Assert.Equal(10u, character.ModelId);
    }
}
