using Game.App;

namespace Game.Rewards;

/// <summary>The player's pets. It has no look yet.</summary>
public sealed class UIPetList : UIWindow
{
    public PetEnum ShownPet { get; private set; }

    public void SetShowPet(PetEnum petid) => ShownPet = petid;
}
