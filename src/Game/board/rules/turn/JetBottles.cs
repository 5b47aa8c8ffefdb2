namespace Game.Board;

/// <summary>Full jet bottles colour pieces.</summary>
internal sealed class JetBottles(GameArea area) : BoardRule(area)
{
    /// <summary>Fires them; true when any did.</summary>
    public bool JetBlock() => throw new NotImplementedException();

    /// <summary>The pieces are coloured.</summary>
    public void OnJetBlockEnd() => throw new NotImplementedException();
}
