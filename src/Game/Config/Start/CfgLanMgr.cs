/*
 * Fills table and list through StartTable.Read, which refuses a table that has rows.
 */
namespace Game;

public partial class CfgLanMgr
{
    public virtual bool InitByStr(string name, string text) => StartTable.Read(name, text, m_ItemTable, list);
}
