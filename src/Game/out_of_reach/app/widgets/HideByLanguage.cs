using Engine.Scenes;
using Game.Config;

namespace Game.OutOfReach;

/// <summary>Keeps its object hidden in one language, whoever shows it.</summary>
public abstract class HideByLanguage(Language language) : Component
{
    public override TickPhase Phase => TickPhase.Behaviour;

    protected override void OnTick()
    {
        if (GameEnviroment.Instance.CurLanguage == language)
        {
            Node.Active = false;
        }
    }
}
