using System.Reflection;
using Engine.Drawing;
using Engine.Scenes;

namespace Engine.Motion;

/// <summary>A track that has found its value on a live object.</summary>
internal abstract class ClipChannel(Node target)
{
    public bool Exists => !target.Destroyed;

    protected Node Target => target;

    /// <exception cref="FormatException">The track fits no object or value below the owner.</exception>
    public static ClipChannel Open(Node owner, ClipTrack track)
    {
        (Node target, FieldPath field) = Find(owner, track);
        if (field.Type == typeof(float))
        {
            return new NumberChannel(target, field.OpenNumber(), track.Curve, field.IsPlace);
        }

        if (field.Type == typeof(Rgba))
        {
            return new ColorChannel(target, field.Open<Rgba>(), track.Steps);
        }

        Type steps = typeof(StepChannel<>).MakeGenericType(field.Type);
        return (ClipChannel)Activator.CreateInstance(steps, BindingFlags.DoNotWrapExceptions, null, [target, field, track.Steps], null)!;
    }

    /// <exception cref="FormatException">The track can't be opened, names a picture that doesn't exist, or turns its object over.</exception>
    public static void Check(Node owner, ClipTrack track)
    {
        Open(owner, track);
        FieldPath field = Find(owner, track).Field;
        if (field.IsScale && track.Curve.DipsBelowZero())
        {
            throw new FormatException($"{track.Field} falls below zero between its keys; write time,value,in,out where it turns");
        }

        if (!field.NamesPicture)
        {
            return;
        }

        foreach ((_, string picture) in track.Steps)
        {
            if (!owner.Scene.Services.Pictures.Has(picture))
            {
                throw new FormatException($"there is no picture '{picture}'");
            }
        }
    }

    /// <summary>Keeps the present value as the one to fade from.</summary>
    public abstract void Remember();

    /// <param name="time">Seconds since the clip began.</param>
    /// <param name="share">0 is the remembered value, 1 the clip's own.</param>
    /// <param name="leaps">The clip began anew, so the object doesn't travel to where this puts it.</param>
    public abstract void Apply(float time, float share, bool leaps);

    /// <summary>The last key that has been reached, or the first.</summary>
    protected static int Reached<T>((float Time, T Value)[] keys, float time)
    {
        int i = keys.Length - 1;
        while (i > 0 && keys[i].Time > time)
        {
            i--;
        }

        return i;
    }

    private static (Node Target, FieldPath Field) Find(Node owner, ClipTrack track)
    {
        Node target = track.Path is "" or "." ? owner : owner.Find(track.Path)
            ?? throw new FormatException($"there is no object '{track.Path}' below {owner.Name}");
        return (target, new FieldPath(target, track.Field));
    }
}
