namespace Game;

/// <summary>The text file of the player's bug reports.</summary>
public class BugFeedbackFile
{
    private static BugFeedbackFile? m_instance;

    private string bugFeedbackText = "";

    public static BugFeedbackFile instance => m_instance ??= new BugFeedbackFile();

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
