namespace Game;

/// <summary>Common ends of mail addresses, offered while a player types what comes before them.</summary>
internal static class MailTypes
{
    private static readonly string[] m_autoMailType = ["@gmail.com", "@qq.com"];

    /// <summary>Fills the list; a click completes the address.</summary>
    public static void Fill(Grid list, Func<SceneObject> newItem, InputField address)
    {
        foreach (var suffix in m_autoMailType)
        {
            var item = newItem();
            item.Name = suffix;
            item.SetParent(list.Owner, false);
            item.LocalScale = Vector3.One;
            item.SetActive(true);
            item.Find("Label")!.GetComponent<Label>()!.Text = suffix;
            UIEventListener.Get(item).onClick = clicked => address.Text += clicked.Name;
        }
        list.Reposition();
    }

    public static void Offer(Grid list, string mail) => list.Owner.SetActive(mail.Length > 0 && !TarvokPlatformTools.IsHideMailAlert(mail));
}
