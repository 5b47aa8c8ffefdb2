namespace Game.Board;

/// <summary>Viruses move, jump and split.</summary>
internal sealed class Viruses(GameArea area) : BoardRule(area)
{
    /// <summary>After a step, each covers another piece; true when any did.</summary>
    public bool VirusInfect() => throw new NotImplementedException();

    /// <summary>The board may fall again.</summary>
    public void OnVirusInfectEnd() => throw new NotImplementedException();

    /// <summary>Those that were hit split; true when any did.</summary>
    public bool VirusFission() => throw new NotImplementedException();

    /// <summary>The splitting has been seen.</summary>
    public void OnVirusFissionEnd() => throw new NotImplementedException();

    /// <summary>Dazed super viruses recover at the second step.</summary>
    public void SuperVirusRecovery() => throw new NotImplementedException();
}
