/*
 * Listens to the log from construction to disposal and writes each entry to a stream, which it
 * closes at the end. A line holds tick, level and event, then the entry's own values, each turned
 * into JSON according to its type. One lock covers the whole line, so entries from several threads
 * don't mix.
 */
using System.Collections;
using System.Globalization;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using Foundation;

namespace Engine.Scripts;

/// <summary>Writes the log as one JSON object a line, each with the tick in which it happened.</summary>
public sealed class JsonLog : IDisposable
{
    private static readonly JsonWriterOptions Options = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>
    /// Without this a NaN or infinite number would throw; it is written as a string such as "NaN".
    /// </summary>
    private static readonly JsonSerializerOptions Values = new() { NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals };

    private readonly Lock _lock = new();
    private readonly Stream _stream;
    private readonly Clock _clock;

    public JsonLog(Stream stream, Clock clock)
    {
        _stream = stream;
        _clock = clock;
        Log.Written += Write;
    }

    public void Dispose()
    {
        // Unsubscribes first, so that later entries don't meet a closed stream.
        Log.Written -= Write;
        _stream.Dispose();
    }

    private void Write(LogEntry entry)
    {
        lock (_lock)
        {
            // Disposing the writer empties its buffer into the stream but leaves that open, so the
            // line break lands behind the object.
            using (var json = new Utf8JsonWriter(_stream, Options))
            {
                json.WriteStartObject();
                json.WriteNumber("tick", _clock.Tick);
                json.WriteString("level", entry.Level switch { LogLevel.Info => "info", LogLevel.Warning => "warning", _ => "error" });
                json.WriteString("event", entry.Event);
                foreach ((string name, object? value) in entry.Values)
                {
                    json.WritePropertyName(name);
                    Write(json, value);
                }

                json.WriteEndObject();
            }

            _stream.WriteByte((byte)'\n');
            _stream.Flush();
        }
    }

    /// <summary>Numbers and lists as such, all else as it calls itself.</summary>
    private static void Write(Utf8JsonWriter json, object? value)
    {
        // Null comes first, as GetType would fail on it. Enums and decimals aren't primitive and
        // become text.
        if (value is null or string or IEnumerable || value.GetType().IsPrimitive)
        {
            JsonSerializer.Serialize(json, value, Values);
        }
        else
        {
            json.WriteStringValue(Convert.ToString(value, CultureInfo.InvariantCulture));
        }
    }
}
