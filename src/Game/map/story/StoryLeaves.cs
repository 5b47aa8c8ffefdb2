using Engine.Scenes;
using Engine.Ui;

namespace Game.Map;

/// <summary>A page of the gallery whose two buttons leaf through pieces of the story.</summary>
public abstract class StoryLeaves : Component
{
    [NotCopied]
    private int _shown;

    public override TickPhase Phase => TickPhase.Behaviour;

    protected abstract int Count { get; }

    protected abstract void Load();

    /// <summary>Begins a piece, and says what it is called.</summary>
    protected abstract string Show(int index);

    protected override void OnStart()
    {
        Load();
        Node.Find<Button>("Earlier")!.OnClick = () => Turn(-1);
        Node.Find<Button>("Later")!.OnClick = () => Turn(1);
        Turn(0);
    }

    protected void Turn(int by)
    {
        _shown = (_shown + by + Count) % Count;
        Node.Find<Label>("Form")!.Text = Show(_shown);
    }
}
