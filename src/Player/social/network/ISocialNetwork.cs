namespace Game.Social;

/// <summary>A network that knows who the player is.</summary>
public interface ISocialNetwork
{
    /// <summary>Once, before all else.</summary>
    /// <param name="ready">It can be asked.</param>
    /// <param name="covers">Runs whenever it comes over the game.</param>
    void Init(Action ready, Action covers);

    /// <summary>One of the three runs on a later tick, unless the request is given up.</summary>
    /// <param name="granted">Gets the profile and a token.</param>
    /// <param name="declined">The player has changed their mind.</param>
    void Ask(Action<SDKUser, string> granted, Action declined, Action failed);

    void GiveUp();
}
