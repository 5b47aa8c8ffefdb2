using Game.App;

namespace Game.Rewards;

/// <summary>Pets are closed: there are none to own yet.</summary>
public sealed class PetManager : BaseManager<PetManager>;
