using Engine.Scenes;
using Game.App;

namespace Game.OutOfReach;

/// <summary>For decoration that a machine with little memory does without.</summary>
public sealed class AutoHide : Component
{
    public bool hideWhenLowMem { get; set; }

    protected override void OnCreate()
    {
        if (hideWhenLowMem && GlobalVars.LowMemMode)
        {
            Node.Active = false;
        }
    }
}
