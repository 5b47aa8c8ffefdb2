using System.Text.Json;
using System.Text.Json.Serialization;
using Foundation;

namespace Game.Shop;

/// <summary>The books of the stand-in for a store. They lie beside the save and are no part of it, as those of a real store aren't.</summary>
public sealed class StoreFile(string folder)
{
    private static readonly JsonSerializerOptions Format = new()
    {
        WriteIndented = true,
        RespectNullableAnnotations = true,
        RespectRequiredConstructorParameters = true,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
    };

    private List<Payment> _payments = [];

    public string Path { get; } = System.IO.Path.Combine(folder, "store.json");

    /// <summary>The oldest first.</summary>
    public IReadOnlyList<Payment> Payments => _payments;

    /// <summary>A broken file is set aside, and the books begin anew. False when the file can't be got at.</summary>
    public bool Read() => Try("read", () =>
    {
        _payments = [];
        if (!File.Exists(Path))
        {
            return;
        }

        if (Parse(File.ReadAllText(Path)) is { } payments)
        {
            _payments = payments;
            return;
        }

        string aside = Enumerable.Range(1, int.MaxValue).Select(number => $"{Path}.broken{number}").First(name => !File.Exists(name));
        File.Move(Path, aside);
        Log.Warning("The store's file is broken and was set aside", ("path", aside));
    });

    /// <summary>False when it couldn't be written; then it isn't in the books.</summary>
    public bool Add(Payment payment) => Write([.. _payments, payment]);

    public bool Finish(long orderId) =>
        !_payments.Exists(payment => payment.OrderId == orderId && !payment.Finished)
        || Write(_payments.ConvertAll(payment => payment.OrderId == orderId ? payment with { Finished = true } : payment));

    private static List<Payment>? Parse(string text)
    {
        try
        {
            return JsonSerializer.Deserialize<List<Payment>>(text, Format) is { } payments && payments.TrueForAll(payment => payment is not null) ? payments : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    private bool Write(List<Payment> payments) => Try("written", () =>
    {
        WholeFile.Write(Path, JsonSerializer.Serialize(payments, Format));
        _payments = payments;
    });

    private bool Try(string done, Action work)
    {
        try
        {
            work();
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The store's file can't be {done}", ("path", Path), ("reason", exception.Message));
            return false;
        }
    }
}
