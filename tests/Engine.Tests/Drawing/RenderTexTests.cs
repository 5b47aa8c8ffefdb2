using System.Numerics;
using Engine.Drawing;
using Engine.Ui;

namespace Engine.Tests.Drawing;

public class RenderTexTests
{
    private readonly Canvas _canvas = new();
    private readonly Panel _panel;
    private readonly RenderTex _texture;

    public RenderTexTests()
    {
        _panel = _canvas.Panel("Floor");
        _texture = _panel.Node.Add<RenderTex>();
        _canvas.Box("left", _panel.Node, x: -110);
        _canvas.Box("middle", _panel.Node);
        _canvas.Box("right", _panel.Node, x: 110);
    }

    [Fact]
    public void WhatStandsStillBecomesOneQuadOnTheSamePixels()
    {
        Assert.Equal([3, 4, 1, 1], Quads(4));

        Vertex leftTop = _canvas.Corners()[0];
        Assert.Equal(new Vector3(-160, 50, 0), leftTop.Position);
        Assert.Equal((160, 618), ((int)MathF.Round(leftTop.Uv.X * _texture.Screen.Width), (int)MathF.Round(leftTop.Uv.Y * _texture.Screen.Height)));
    }

    [Fact]
    public void ItIsMadeAnewAfterAChangeAMoveAndAResize()
    {
        Quads(2);
        _texture.Clip();
        Assert.Equal([4, 1], Quads(2));

        _panel.Node.Position = new Vector3(7, 0, 0);
        Assert.Equal([3, 4, 1], Quads(3));

        _panel.Scene.Services.Screen.Resize(1280, 800);
        Assert.Equal([3, 4, 1], Quads(3));
        Assert.Equal((1280, 800), (_texture.Screen.Width, _texture.Screen.Height));
    }

    [Fact]
    public void FadedOrSwitchedOffItDrawsAsUsual()
    {
        _panel.Alpha = 0.5f;
        Assert.Equal([3, 3, 3], Quads(3));

        _panel.Alpha = 1;
        _texture.Enabled = false;
        Assert.Equal([3, 3, 3], Quads(3));
    }

    /// <summary>In each of some pictures, those that go into the texture included. It does the painter's part.</summary>
    private List<int> Quads(int pictures)
    {
        List<int> quads = [];
        while (quads.Count < pictures)
        {
            quads.Add(_canvas.Corners().Length / 4);
            _texture.Screen.IsPainted |= quads[^1] == 4;
        }

        return quads;
    }
}
