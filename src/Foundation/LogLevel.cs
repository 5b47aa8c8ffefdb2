/*
 * Tells a log listener how grave an entry is, as set by the Log method called.
 */
namespace Foundation;

public enum LogLevel
{
    Info,
    Warning,
    Error,
}
