namespace Game;

/// <summary>The weight of a log line. <see cref="END"/> as the output level silences all the others.</summary>
public enum LogLevel
{
    DEBUG = 1,
    INFO = 2,
    WARN = 3,
    ERROR = 4,
    END = 5,
}
