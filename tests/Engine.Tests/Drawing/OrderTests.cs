using System.Numerics;
using Engine.Cameras;
using Engine.Ui;

namespace Engine.Tests.Drawing;

public class OrderTests
{
    [Fact]
    public void PanelsComeBeforeWidgetsAndWidgetsBeforeTheTree()
    {
        var canvas = new Canvas();
        canvas.Box("last", canvas.Panel("Front", depth: 5).Node, depth: -100);
        Panel back = canvas.Panel("Back", depth: -5);
        canvas.Box("second", back.Node, depth: 7);
        canvas.Box("first", back.Node, depth: 3);
        canvas.Box("fourth", depth: 1);
        canvas.Box("fifth", depth: 1);
        canvas.Box("third");
        Assert.Equal("first second third fourth fifth last", canvas.Order());

        canvas.Root.Find("fifth")!.SiblingIndex = 0;
        canvas.Root.Find("first")!.Get<ColorBox>()!.Depth = 9;
        back.Depth = 9;
        Assert.Equal("third fifth fourth last second first", canvas.Order());
    }

    [Fact]
    public void APanelHoldsTheWidgetOfItsOwnObjectWhicheverWasAddedFirst()
    {
        var canvas = new Canvas();
        canvas.Box("own").Node.Add<Panel>().Depth = 1;
        canvas.Box("other", depth: 5);
        Assert.Equal("other own", canvas.Order());
    }

    [Fact]
    public void WithPerspectiveFarThingsAreDrawnFirst()
    {
        var canvas = new Canvas();
        canvas.Camera.Perspective = true;
        canvas.Box("near", z: 10);
        canvas.Box("far", z: 30);
        canvas.Box("farFront", z: 30, depth: 1);
        canvas.Box("middle", z: 20, depth: -50);
        canvas.Box("ground", canvas.Panel("Ground", depth: -1).Node, z: 2);
        Assert.Equal("ground far farFront middle near", canvas.Order());

        canvas.Camera.Node.Position = new Vector3(0, 0, 100);
        canvas.Camera.Node.Angles = new Vector3(0, 180, 0);
        Assert.Equal("ground near middle far farFront", canvas.Order());
    }

    [Fact]
    public void WhatIsHiddenIsNotDrawnButASwitchedOffWidgetKeepsItsChildren()
    {
        var canvas = new Canvas();
        ColorBox parent = canvas.Box("parent");
        ColorBox child = canvas.Box("child", parent.Node);
        parent.Enabled = false;
        Assert.Equal("child", canvas.Order());

        parent.Alpha = 0.5f;
        child.Alpha = 0.5f;
        Assert.InRange(canvas.Corners()[0].Color.A, 62, 65);

        parent.Alpha = 0;
        Assert.Equal("", canvas.Order());

        parent.Alpha = 1;
        child.Node.Active = false;
        Assert.Equal("", canvas.Order());
    }

    [Fact]
    public void EachThingIsDrawnByOneCameraAndCamerasInTheirOrder()
    {
        var canvas = new Canvas();
        canvas.Box("window", depth: -5);
        ColorBox map = canvas.Box("map", depth: -9);
        canvas.Box("stage", map.Node);
        var camera = map.Node.Add<Camera>();
        camera.Order = -1;
        Assert.Equal("map stage window", canvas.Order());
        camera.Order = 1;
        Assert.Equal("window map stage", canvas.Order());
        camera.Enabled = false;
        Assert.Equal("map window stage", canvas.Order());
    }
}
