using System.Collections;

namespace Game;

/// <summary>Words of the server with the names of up to three combatants.</summary>
public class SkillEffectData_Text : SkillEffectData_Base
{
    public override IEnumerator DoEffect(bool isNeedAnim)
    {
        Detail = "技能效果--文字";
        // Other placeholders stay as they are.
        var text = (StringHelper.ParseText(m_EffectData.szMsg) ?? "").Replace("{0}", Name(m_EffectData.idTarget)).Replace("{1}", Name(m_EffectData.idAtker))
            .Replace("{2}", Name(m_EffectData.dwStatusType));
        yield return Lifetimes.Battle.Start(PopupHelper.ShowBattleTipQueue(text, (Action?)null));
        AddDetail(Complete);
    }

    private static string Name(uint id) => Battle.GetBattleObjectByID(id) is { } character ? NameOf(character) : id.ToString();
}
