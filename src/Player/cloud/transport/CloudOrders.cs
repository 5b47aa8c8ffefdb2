namespace Game.Cloud;

/// <summary>The answers that were ordered and not yet used. Each holds for one request; they are used in their order.</summary>
public sealed class CloudOrders
{
    private readonly List<(CloudAnswer Answer, string Word)> _orders = [];

    /// <summary>No request has taken them yet.</summary>
    public static int Waiting => Only<CloudOrders>.Instance?._orders.Count ?? 0;

    /// <summary>For the next request whose address holds the word.</summary>
    public static void Order(CloudAnswer answer, string word = "")
    {
        if (Only<CloudOrders>.Instance is null)
        {
            Only<CloudOrders>.Set(new CloudOrders());
        }

        Only<CloudOrders>.Needed._orders.Add((answer, word));
    }

    internal static CloudAnswer TakeFor(string address)
    {
        if (Only<CloudOrders>.Instance?._orders is not { } orders || orders.FindIndex(order => address.Contains(order.Word)) is not (>= 0 and var first))
        {
            return CloudAnswer.Ok;
        }

        CloudAnswer answer = orders[first].Answer;
        orders.RemoveAt(first);
        return answer;
    }
}
