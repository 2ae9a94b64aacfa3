using System.Collections;
using System.Globalization;

namespace Game;

/// <summary>The cameras of the battle.</summary>
public static class BattleHelper
{
    /// <summary>Appends the camera animations of a group to the list, each once, without loading them.</summary>
    public static List<QVResourceBase> GetFightListResBase(uint AttackCameraID, List<QVResourceBase>? res)
    {
        res ??= [];
        if (AttackCameraID == 0)
            return res;
        if (GameInstance.confgis.cfgFightCameraMgr.GetGroup(AttackCameraID) is not { } steps)
        {
            Log.Write(LogLevel.ERROR, "CfgFightCamera is null , AttackCameraID = {0}", [AttackCameraID]);
            return res;
        }
        foreach (var aniID in steps.Select(step => step.aniID).Where(aniID => aniID != 0))
        {
            if (ResourceManager.GetResource(ResourceManager.ResourceAnimation_ResTypeName, aniID) is null)
                Log.Write(LogLevel.ERROR, "找不到战斗镜头{0}里的动画资源{1}", [AttackCameraID, aniID]);
            else
                ResourceManager.AddResToList(ResourceManager.ResourceAnimation_ResTypeName, aniID, res);
        }
        return res;
    }

    /// <summary>The same into a resource group.</summary>
    public static ResourceGroup GetFightRes(uint AttackCameraID, ResourceGroup? res)
    {
        res ??= new ResourceGroup();
        foreach (var resource in GetFightListResBase(AttackCameraID, null))
        {
            if (!res.Contains(resource))
                res.Add(resource);
        }
        return res;
    }

    public static uint GetFightCameraID(uint cameraid) => cameraid;

    /// <summary>Plays the camera sequence of that id. None can be played yet, so the view stays.</summary>
    public static IEnumerator PlayCameraAni(
        uint AttackCameraID, BattleCharacter attacker, BattleCharacter? mainTarget, int AttackAnim, bool isReset, bool autoChange)
    {
        yield break;
    }

    public static IEnumerator ResetCamera()
    {
        yield break;
    }

    /// <summary>The colour of six hexadecimal digits; white for anything else.</summary>
    public static Color StringToColor(string ColorStr) =>
        ColorStr.Length >= 6 && int.TryParse(ColorStr.AsSpan(0, 6), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var rgb)
            ? new Color((rgb >> 16) / 256f, (rgb >> 8 & 0xFF) / 256f, (rgb & 0xFF) / 256f)
            : Color.White;

    /// <summary>The name in its team's colour, with a word before it for the other side's.</summary>
    public static string GetTeamColorName(BattleCharacter? character) => character is null
        ? "GetTeamColorName character == null"
        : ColorHelper.AppendColor(character.Name, character.TeamColor);
}
