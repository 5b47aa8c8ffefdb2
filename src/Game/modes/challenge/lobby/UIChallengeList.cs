using Game.App;

namespace Game.Modes;

/// <summary>The lobby of the challenge is closed.</summary>
public sealed class UIChallengeList : UIWindow
{
    /// <summary>The lobby, while it can be seen.</summary>
    public static UIChallengeList? Shown => Windows.IsVisible<UIChallengeList>() ? Windows.Get<UIChallengeList>() : null;

    /// <summary>A slot for a pet has opened.</summary>
    public void RefreshPetPosition()
    {
    }

    /// <summary>Offers the pets for the chosen slot.</summary>
    public void PopPetList()
    {
    }
}
