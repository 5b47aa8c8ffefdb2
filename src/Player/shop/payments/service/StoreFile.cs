using System.Text.Json;
using System.Text.Json.Serialization;
using Foundation;

namespace Game.Shop;

/// <summary>
/// The books of the stand-in for a store. They lie beside the save and are no part of it, as those of a real store aren't.
/// There are two of them, so that one can go bad. Neither may ever be old: by old books a finished order would be paid again.
/// </summary>
public sealed class StoreFile(string folder)
{
    /// <summary>A virus scanner can hold the books for a moment. The game stands still meanwhile, so it doesn't wait for long.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(0.4);

    private static readonly JsonSerializerOptions Format = new()
    {
        WriteIndented = true,
        RespectNullableAnnotations = true,
        RespectRequiredConstructorParameters = true,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
    };

    private List<Payment> _payments = [];

    public string Path { get; } = System.IO.Path.Combine(folder, "store.json");

    private string Second => Path + "-copy";

    /// <summary>The oldest first.</summary>
    public IReadOnlyList<Payment> Payments => _payments;

    /// <summary>A broken file is set aside, and if the second is no better, the books begin anew. False when the file can't be got at.</summary>
    public bool Read()
    {
        List<Payment>? first = null;
        List<Payment>? second = null;
        _payments = [];
        if (!Try("read", () => first = ReadFirst()))
        {
            return false;
        }

        if (!Try("read", () => second = Read(Second)) && first is null)
        {
            return false;
        }

        _payments = first ?? second ?? [];
        if (_payments.Count > 0 && !(first ?? []).SequenceEqual(second ?? []))
        {
            Write(_payments);
        }

        return true;
    }

    /// <summary>False when it couldn't be written; then it isn't in the books.</summary>
    public bool Add(Payment payment)
    {
        if (Write([.. _payments, payment]))
        {
            return true;
        }

        // The second may have it already, and is believed when there is no first.
        Try("put back", () => Write(Second, _payments));
        return false;
    }

    public bool Finish(long orderId) =>
        !_payments.Exists(payment => payment.OrderId == orderId && !payment.Finished)
        || Write(_payments.ConvertAll(payment => payment.OrderId == orderId ? payment with { Finished = true } : payment));

    /// <summary>Nothing if it has gone or is broken.</summary>
    private static List<Payment>? Read(string path)
    {
        if (!File.Exists(path))
        {
            return null;
        }

        try
        {
            return JsonSerializer.Deserialize<List<Payment>>(File.ReadAllText(path), Format) is { } payments && payments.TrueForAll(payment => payment is not null) ? payments : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    private static void Write(string path, List<Payment> payments) => WholeFile.Write(path, JsonSerializer.Serialize(payments, Format));

    private List<Payment>? ReadFirst()
    {
        List<Payment>? payments = Read(Path);
        if (payments is null && File.Exists(Path))
        {
            string aside = Enumerable.Range(1, int.MaxValue).Select(number => $"{Path}.broken{number}").First(name => !File.Exists(name));
            File.Move(Path, aside);
            Log.Warning("The store's file is broken and was set aside", ("path", aside));
        }

        return payments;
    }

    /// <summary>The first file says what is true, so it comes last: the second is never behind it.</summary>
    private bool Write(List<Payment> payments) => Try("written", () =>
    {
        Write(Second, payments);
        Write(Path, payments);
        _payments = payments;
    });

    private bool Try(string done, Action work)
    {
        try
        {
            LockedFile.Await(Patience, work, static failure => failure is IOException or UnauthorizedAccessException);
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The store's file can't be {done}", ("path", Path), ("reason", exception.Message));
            return false;
        }
    }
}
