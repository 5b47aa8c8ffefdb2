using System.Numerics;
using Engine.Scenes;
using Foundation;

namespace Game.App;

/// <summary>
/// Lays some objects out in one of several ways, such as the goals of a stage by their number. Each way has
/// lists of places, sizes and turns in the order of the objects; an object without an entry is hidden.
/// </summary>
public sealed class UIGroupTransform : Component
{
    private bool _hasChange;

    /// <summary>The way in which the template already shows them.</summary>
    public int useGroupIndex { get; set; } = -1;

    public List<GroupData> groupDatas { get; } = [];

    /// <summary>The names of the objects, with blanks between.</summary>
    public string linkTrans { get; set; } = "";

    public void SetGroup(int index)
    {
        _hasChange |= index != useGroupIndex;
        Effect(index);
    }

    /// <summary>Lays them out if <see cref="SetGroup"/> has asked for something new.</summary>
    public void Effect(int index)
    {
        if (!_hasChange)
        {
            return;
        }

        if (index < 0 || index >= groupDatas.Count)
        {
            Log.Error($"{Node} UIGroupTransform 索引设置错误!", ("index", index));
            return;
        }

        GroupData group = groupDatas[index];
        int i = 0;
        foreach (Node? linked in Linked())
        {
            if (linked is not null)
            {
                Lay(linked, group.pos, i, static (node, value) => node.Position = value);
                Lay(linked, group.scale, i, static (node, value) => node.Scale = value);
                Lay(linked, group.rotation, i, static (node, value) => node.Angles = value);
            }

            i++;
        }

        _hasChange = false;
    }

    public void SetActivite(bool activite)
    {
        foreach (Node? linked in Linked())
        {
            linked?.Active = activite;
        }
    }

    /// <summary>A list that is left out changes nothing.</summary>
    private static void Lay(Node node, VectorList values, int i, Action<Node, Vector3> set)
    {
        if (values.Count > 0)
        {
            node.Active = i < values.Count;
        }

        if (i < values.Count)
        {
            set(node, values[i]);
        }
    }

    private IEnumerable<Node?> Linked() => linkTrans.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Node.Find);

    /// <summary>One way of laying the objects out.</summary>
    public sealed class GroupData
    {
        public VectorList pos { get; set; } = [];

        public VectorList scale { get; set; } = [];

        public VectorList rotation { get; set; } = [];
    }
}
