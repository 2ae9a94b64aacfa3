/*
 * Collects addresses to download and merges the resource list that a patch left behind into the
 * installed one. The merge goes type by type: an unknown type is copied whole, while in a known
 * one the assets are matched by Id. If either list has no usable root, both files stay as they
 * are.
 */
using System.Xml.Linq;

namespace Game;

/// <summary>Files to fetch ahead of need, and the merging of resource lists that patches bring.</summary>
public class PreDownLoadManager : QVSingleton<PreDownLoadManager>
{
    private const string ListRoot = "AssetList";

    private readonly List<string> m_downLoadList = [];

    private static string Installed => Folders.Persistent + "/Resource/wwwResource.xml";

    private static string Update => Folders.Persistent + "/Resource/wwwUpdateResource.xml";

    public void InsertDownLoadInfo(string url) => m_downLoadList.Add(url);

    /// <summary>Takes what a patch says about resources over into the installed list.</summary>
    public void CheckWWWUpdateResource()
    {
        if (!File.Exists(Update))
            return;
        // Without an installed list there is nothing to merge, so the update becomes that list as
        // a whole.
        if (!File.Exists(Installed))
        {
            File.Move(Update, Installed);
            return;
        }
        if (Read(Update) is not { } update || Read(Installed) is not { } installed)
            return;
        foreach (var type in update.Elements())
        {
            if (installed.Element(type.Name) is not { } known)
            {
                installed.Add(new XElement(type));
                continue;
            }
            foreach (var asset in type.Elements())
            {
                known.Elements().FirstOrDefault(one => one.Attribute("Id")?.Value == asset.Attribute("Id")?.Value)?.Remove();
                known.Add(new XElement(asset));
            }
        }
        // The update is deleted only once the merged list is saved. Otherwise it stays for the
        // next call, where merging it again replaces the same Ids.
        if (ClientXml.Save(installed.Document!, Installed))
            File.Delete(Update);
    }

    private static XElement? Read(string path)
    {
        var root = ClientXml.Parse(File.ReadAllText(path), out var problem)?.Element(ListRoot);
        if (root is null)
            Log.Write(LogLevel.ERROR, "{0} is no resource list {1}", [Path.GetFileName(path), problem]);
        return root;
    }
}
