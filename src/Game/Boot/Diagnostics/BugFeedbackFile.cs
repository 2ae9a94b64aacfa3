/*
 * Holds the reports in memory and rewrites the whole file with each addition. ReadTxt must come
 * before WriteTxt if text from an earlier run is to be kept.
 */
namespace Game;

/// <summary>The text file of the player's bug reports.</summary>
public class BugFeedbackFile : QVSingleton<BugFeedbackFile>
{
    private string bugFeedbackText = "";

    private static string Path => Folders.Persistent + "/bugfeedback.txt";

    public string ReadTxt()
    {
        if (File.Exists(Path))
            bugFeedbackText = File.ReadAllText(Path);
        return bugFeedbackText;
    }

    public void WriteTxt(string text)
    {
        bugFeedbackText += text;
        File.WriteAllText(Path, bugFeedbackText);
    }
}
