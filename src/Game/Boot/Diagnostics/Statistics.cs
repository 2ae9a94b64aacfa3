/*
 * Turns durations and frame rates into named events whose values are all text. These reports pass
 * through Report, which drops them until Init has accepted a player and an address, and again
 * after Reset. What gets through ends in SendRequest, whose body is empty, so nothing is sent.
 */
using System.Globalization;

namespace Game;

/// <summary>Reports how long starts and scenes take to the maker's statistics, which take none from this client yet.</summary>
public static class Statistics
{
    private static string _url = "";
    private static bool _init;

    public static void Init(string url, long player_id)
    {
        // A refused call leaves an earlier address and state as they were; an accepted one
        // replaces the address.
        if (player_id <= 0 || url == "")
            return;
        (_url, _init) = (url, true);
    }

    public static void ReportEnterApp(float time) => Report("enterApp", ("cost_time", Whole(time)));

    public static void ReportEnterCreateRole(float time) => Report("enterCreateRole", ("cost_time", Whole(time)));

    public static void ReportEnterScene(float time, int scene_id) => Report("enterScene", ("cost_time", Whole(time)), ("scene_id", $"{scene_id}"));

    public static void ReportFirstEnterScene(float time, int scene_id) =>
        Report("firstEnterScene", ("cost_time", Whole(time)), ("scene_id", $"{scene_id}"));

    /// <summary>
    /// The rate keeps its fraction, unlike the times: 59.5 is written "59.5", with a point in every
    /// locale.
    /// </summary>
    public static void ReportFps(float fps, int scene_id) =>
        Report("fps", ("fps", fps.ToString(CultureInfo.InvariantCulture)), ("scene_id", $"{scene_id}"));

    public static void ReportBug(string content)
    {
    }

    public static void ReportBug(string pid, string cid, string nick, string content)
    {
    }

    /// <summary>The maker has given no place to send events to.</summary>
    public static void SendRequest(string evt, Dictionary<string, string> data) => SendRequest(evt, data, _url);

    public static void SendRequest(string evt, Dictionary<string, string> data, string url)
    {
    }

    internal static void Reset() => (_url, _init) = ("", false);

    private static void Report(string evt, params (string Name, string Value)[] data)
    {
        // The names within one event must differ, since ToDictionary throws on a repeated key.
        if (_init)
            SendRequest(evt, data.ToDictionary(static pair => pair.Name, static pair => pair.Value));
    }

    /// <summary>
    /// Rounds up to full units: 2.1 gives "3", while 2 stays "2".
    /// </summary>
    private static string Whole(float time) => MathF.Ceiling(time).ToString(CultureInfo.InvariantCulture);
}
