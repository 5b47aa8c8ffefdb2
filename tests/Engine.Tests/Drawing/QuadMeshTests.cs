using System.Numerics;
using Engine.Drawing;

namespace Engine.Tests.Drawing;

public class QuadMeshTests
{
    private readonly QuadMesh _mesh = new();

    [Fact]
    public void ManyPagesNeedFewBatchesAndEachQuadFindsItsOwn()
    {
        ushort[] pages = [.. Enumerable.Range(0, 60).Select(i => (ushort)(1 + (i / 5)))];
        Draw(pages);
        Assert.Equal(2, _mesh.BatchCount);
        Assert.Equal(pages, DrawnPages());
    }

    [Fact]
    public void NoBatchReachesIntoTheNextBlockOfQuads()
    {
        ushort[] pages = [.. Enumerable.Range(0, (2 * QuadMesh.QuadsPerBlock) + 10).Select(i => (ushort)(1 + (i % 3)))];
        Draw(pages);
        Assert.Equal([0, QuadMesh.QuadsPerBlock, 2 * QuadMesh.QuadsPerBlock], _mesh.Batches.ToArray().Select(batch => batch.FirstQuad));
        Assert.Equal(pages, DrawnPages());
    }

    private void Draw(ushort[] pages)
    {
        _mesh.Clear();
        _mesh.StartBatch();
        foreach (ushort page in pages)
        {
            Quad quad = new() { Max = Vector2.One, Page = page };
            _mesh.Add([quad], Matrix4x4.Identity, 1, []);
        }
    }

    private List<ushort> DrawnPages()
    {
        var pages = new List<ushort>();
        for (int i = 0; i < _mesh.BatchCount; i++)
        {
            Batch batch = _mesh.Batches[i];
            int end = i + 1 < _mesh.BatchCount ? _mesh.Batches[i + 1].FirstQuad : _mesh.QuadCount;
            for (int quad = batch.FirstQuad; quad < end; quad++)
            {
                pages.Add(batch.Pages[_mesh.Vertices[quad * 4].Kind.Slot]);
            }
        }

        return pages;
    }
}
