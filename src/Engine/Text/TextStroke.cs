namespace Engine;

/// <summary>A line drawn under or through a stretch of text.</summary>
internal readonly record struct TextStroke(float X, float Y, float Width, float Thickness, uint? Color);
