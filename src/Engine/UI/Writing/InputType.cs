namespace Engine;

/// <summary>How an input field shows what is typed.</summary>
public enum InputType
{
    Standard = 0,
    Password = 2,
}
