namespace Foundation;

/// <summary>Yielded by a routine that goes on when all other work of the tick is done.</summary>
public sealed class WaitForEndOfFrame
{
    public static readonly WaitForEndOfFrame Instance = new();
}
