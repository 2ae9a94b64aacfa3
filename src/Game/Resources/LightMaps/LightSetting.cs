namespace Game;

/// <summary>Gives the scene its baked light, in place of what it had.</summary>
public class LightSetting : Component
{
    [Stored] public LightMapAsset? source;

    protected override void OnStart()
    {
        if (source is null)
            return;
        LightMap.Scene.Clear();
        for (var i = 0; i < source.lightmapFar.Length; i++)
            LightMap.Scene.Add(new LightMap(source.lightmapFar[i], source.lightmapNear.ElementAtOrDefault(i)));
    }
}
