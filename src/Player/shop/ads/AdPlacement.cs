using Game.Config;

namespace Game.Shop;

/// <summary>The id under which a spot in the game asks for advertisements. Only a network that steers them tells the spots apart.</summary>
public static class AdPlacement
{
    public static bool IsSteered => GameEnviroment.Instance.OpenAdNetworkCloud;

    public static string Of(string name) => IsSteered ? name : "";
}
