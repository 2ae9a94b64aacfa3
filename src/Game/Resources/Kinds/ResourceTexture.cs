using System.Runtime.CompilerServices;

namespace Game;

/// <summary>A picture that isn't part of an atlas. Its id is the number of its type followed by seven digits of its own.</summary>
public class ResourceTexture : QVResourceBase
{
    public const string ResTypeName = "Textures";

    private static readonly ConditionalWeakTable<TextureWidget, QVResourceBase> wanted = [];

    public static void RegisterRes() => ResourceManager.AddResourceType(ResTypeName, typeof(ResourceTexture));

    public static uint ChangeToRealID(uint resType, uint resID) => GetTextureID(resType, resID);

    /// <summary>Numbers that no id can hold give 0, which no texture has.</summary>
    public static uint GetTextureID(uint resType, uint resID) => uint.TryParse($"{resType:D}{resID:D7}", out var id) ? id : 0;

    /// <summary>Hands over a loaded texture. One that isn't loaded yet starts to load, and the caller asks again later.</summary>
    public static void LoadTexture(uint resID, Action<Texture?>? callback)
    {
        if (Find(resID) is not { } entry)
            return;
        if (entry.IsSettled())
            callback?.Invoke(entry.res as Texture);
        else
            ResourceManager.StartLoadResource(entry);
    }

    public static void LoadTexture(uint resType, uint resID, Action<Texture?>? callback) => LoadTexture(GetTextureID(resType, resID), callback);

    /// <summary>Shows the texture as soon as it is loaded, unless the widget has been given another by then.</summary>
    public static QVResourceBase? SetTexture(TextureWidget widget, uint resID, Action? callback)
    {
        if (Find(resID) is not { } entry)
            return null;
        wanted.AddOrUpdate(widget, entry);
        return ResourceManager.LoadResourceByRes(entry, loaded =>
        {
            if (widget.Alive() != null && wanted.TryGetValue(widget, out var latest) && latest == loaded)
                widget.MainTexture = loaded.res as Texture;
            callback?.Invoke();
        });
    }

    public static QVResourceBase? SetTexture(TextureWidget widget, uint resType, uint resID, Action? callback) =>
        SetTexture(widget, GetTextureID(resType, resID), callback);

    public override void Load()
    {
        IsSysToAssets = true;
        base.Load();
    }

    private static QVResourceBase? Find(uint resID)
    {
        var entry = ResourceManager.GetResource(ResTypeName, resID);
        if (entry is null)
            Log.Write(LogLevel.ERROR, "ResourceTexture中未找到配置为{0}", [resID]);
        return entry;
    }
}
