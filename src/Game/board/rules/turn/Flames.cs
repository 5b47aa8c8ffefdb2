namespace Game.Board;

/// <summary>Flames climb to their torch and burn the board.</summary>
internal sealed class Flames(GameArea area) : BoardRule(area)
{
    /// <summary>Lets those that were hit rise; true when the rise takes time or the board burns.</summary>
    public bool ProcessFlamesRise() => throw new NotImplementedException();

    /// <summary>The rise has been seen.</summary>
    public void OnFlamesRisen() => throw new NotImplementedException();
}
