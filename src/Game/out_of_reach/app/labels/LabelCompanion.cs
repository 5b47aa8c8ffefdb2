using Engine.Scenes;
using Engine.Ui;

namespace Game.OutOfReach;

/// <summary>Lets the label of its object lie behind another one and always say the same.</summary>
public abstract class LabelCompanion : Component
{
    /// <summary>Else the one of the parent.</summary>
    public Label? m_label { get; set; }

    public override TickPhase Phase => TickPhase.Behaviour;

    /// <summary>How far behind it lies.</summary>
    protected abstract int Behind { get; }

    protected abstract string Suffix { get; }

    protected override void OnCreate()
    {
        m_label ??= Node.Parent!.Get<Label>() ?? throw new InvalidOperationException($"{Node} has no label to follow");
        Node.Name = m_label.Node.Name + Suffix;
        Follow();
    }

    protected override void OnTick()
    {
        if (m_label.Exists() && Node.Get<Label>()?.Text != m_label.Text)
        {
            Follow();
        }
    }

    private void Follow()
    {
        Label own = Node.GetOrAdd<Label>();
        Label followed = m_label!;
        own.Text = followed.Text;
        own.FontSize = followed.FontSize;
        own.Overflow = followed.Overflow;
        own.Alignment = followed.Alignment;
        own.Width = followed.Width;
        own.Height = followed.Height;
        own.Pivot = followed.Pivot;
        own.Depth = followed.Depth - Behind;
        own.ApplyGradient = false;
        Node.Position = default;
    }
}
