namespace Game;

/// <summary>State of the start-up loading.</summary>
public class LoadModel
{
    public string GetLanguageUrl(string name) => $"{ServiceInfo.resRootPath}data/language/{name}_{Config.LANG}.txt.gz";
}
