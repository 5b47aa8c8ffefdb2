namespace Backend;

/// <summary>The player whose token came with the request.</summary>
internal sealed record Caller(string Id, Account Account)
{
    public bool Owns(JsonObject record) => record.Owner() == Id;

    /// <summary>A function that is told whom to work on works on the caller only.</summary>
    public void MustBe(string userId)
    {
        if (userId != Id)
        {
            throw Refusal.Forbidden();
        }
    }
}
