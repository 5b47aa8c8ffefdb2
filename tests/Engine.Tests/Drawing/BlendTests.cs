/*
 * Checks where boxes are drawn between two ticks: nodes glide from their place at the last tick to
 * the present one, unless something makes them appear there at once.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;

namespace Engine.Tests.Drawing;

public class BlendTests
{
    private readonly Canvas _canvas = new();

    [Fact]
    public void MotionIsSmoothBetweenTwoTicks()
    {
        Node parent = _canvas.Box("parent").Node;
        Node child = _canvas.Box("child", parent, x: 100).Node;
        _canvas.Tick();
        parent.Position = new Vector3(10, 0, 0);
        child.Position = new Vector3(120, 0, 0);
        // Halfway the parent is at 5 and the child's own offset at 110, together 115.
        Assert.Equal((5, 115), Places(0.5f));
        Assert.Equal((10, 130), Places(1));
        _canvas.Tick();
        Assert.Equal((10, 130), Places(0.5f));
    }

    [Fact]
    public void WhatCameWasShownWasReparentedOrJumpedIsThereAtOnce()
    {
        Node parent = _canvas.Box("parent").Node;
        Node child = _canvas.Box("child", parent).Node;
        child.Position = new Vector3(50, 0, 0);
        Assert.Equal((0, 50), Places(0.5f));

        _canvas.Tick();
        child.Active = false;
        child.Active = true;
        // A blend from 50 to 70 would put it at 60; switching it off and on drops the old place.
        child.Position = new Vector3(70, 0, 0);
        Assert.Equal((0, 70), Places(0.5f));

        _canvas.Tick();
        child.Position = new Vector3(90, 0, 0);
        child.Jump();
        Assert.Equal((0, 90), Places(0.5f));

        _canvas.Tick();
        child.SetParent(_canvas.Root);
        child.Position = new Vector3(20, 0, 0);
        Assert.Equal((0, 20), Places(0.5f));
    }

    private (float Parent, float Child) Places(float blend)
    {
        Vertex[] corners = _canvas.Corners(blend);
        return (Middle(0), Middle(4));

        // Corners 0 and 2 of a rectangle lie opposite each other, so their mean is its middle.
        float Middle(int first) => (corners[first].Position.X + corners[first + 2].Position.X) / 2;
    }
}
