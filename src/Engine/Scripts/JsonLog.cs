using System.Text.Encodings.Web;
using System.Text.Json;
using Foundation;

namespace Engine.Scripts;

/// <summary>Writes the log as one JSON object a line, each with the tick in which it happened.</summary>
public sealed class JsonLog : IDisposable
{
    private static readonly JsonWriterOptions Options = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    private readonly Lock _lock = new();
    private readonly Stream _stream;
    private readonly Clock _clock;

    public JsonLog(Stream stream, Clock clock)
    {
        _stream = stream;
        _clock = clock;
        Log.Written += Write;
    }

    /// <summary>How many errors were logged so far.</summary>
    public int Errors { get; private set; }

    public void Dispose()
    {
        Log.Written -= Write;
        _stream.Dispose();
    }

    private void Write(LogEntry entry)
    {
        lock (_lock)
        {
            if (entry.Level == LogLevel.Error)
            {
                Errors++;
            }

            using (var json = new Utf8JsonWriter(_stream, Options))
            {
                json.WriteStartObject();
                json.WriteNumber("tick", _clock.Tick);
                json.WriteString("level", entry.Level switch { LogLevel.Info => "info", LogLevel.Warning => "warning", _ => "error" });
                json.WriteString("event", entry.Event);
                foreach ((string name, object? value) in entry.Values)
                {
                    json.WritePropertyName(name);
                    JsonSerializer.Serialize(json, value);
                }

                json.WriteEndObject();
            }

            _stream.WriteByte((byte)'\n');
            _stream.Flush();
        }
    }
}
