/*
 * Builds one CfgMagicTemplete for each row of the magic base table and hands them out by ID;
 * OnDBFileLoad must run, usually through Init, before GetSkillCfg can find anything.
 */
namespace Game;

/// <summary>All skills with their display data, by skill id.</summary>
public class MagicModel
{
    private readonly SortedDictionary<uint, CfgMagicTemplete> m_Skills = [];
    private readonly SortedDictionary<ushort, byte> m_ActiveSkills = [];

    public bool Init()
    {
        OnDBFileLoad();
        return true;
    }

    public void OnDBFileLoad()
    {
        foreach (var row in GameInstance.confgis.cfgMagicBaseMgr.ItemTable.Values)
        {
            // The first row of an ID wins, so loading again keeps the existing skills and only
            // warns.
            if (m_Skills.ContainsKey(row.id))
            {
                Log.Write(LogLevel.WARN, "[WARN] SkillManager, SkillBase表ID配重复了, 后者会被忽略, id为{0}", [row.id]);
                continue;
            }
            var skill = new CfgMagicTemplete();
            skill.SetMagic(row);
            m_Skills.Add(row.id, skill);
        }
    }

    /// <summary>
    /// Null for an unknown ID, which callers have to expect.
    /// </summary>
    public CfgMagicTemplete? GetSkillCfg(uint id) => m_Skills.GetValueOrDefault(id);

    public byte GetActiveSkill(ushort id) => m_ActiveSkills.GetValueOrDefault(id);
}
