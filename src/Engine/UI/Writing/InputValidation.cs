namespace Engine;

/// <summary>Which characters an input field takes.</summary>
public enum InputValidation
{
    None = 0,
    Integer = 1,
    Decimal = 2,
    Alphanumeric = 3,
}
