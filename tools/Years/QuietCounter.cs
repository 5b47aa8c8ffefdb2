using Game.Shop;

namespace Tools.Years;

/// <summary>Nothing is on a screen, so a purchase never has to wait for one.</summary>
internal sealed class QuietCounter : ICounter
{
    public bool IsQuiet => true;

    public bool IsAsked => false;

    public IPlace Wait(bool mustTell) => new Place();

    public void EndWait()
    {
    }

    private sealed class Place : IPlace
    {
        public bool IsLeft => false;
    }
}
