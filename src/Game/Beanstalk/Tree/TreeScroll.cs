using Art.Beanstalk;
using Engine.Geometry;
using Qel.Workers;

namespace Qel.Beanstalk;

/// <summary>The window over the whole height of the tree. Only the floors in it are laid out, moved and drawn.</summary>
sealed partial class TreeScroll : HandScroll
{
    /// <summary>Units of the screen for one of the tree: sideways, and upwards, which the view from above shortens.</summary>
    /// <remarks>So much that all fruit hangs between the buttons of a high window.</remarks>
    public const float Unit = 88, Rise = Unit * 0.921f;
    const float FirstLeaf = 3, Stagger = 1.1f, RoomBelow = 470, RoomAbove = 14;
    readonly BeanstalkTree tree;
    readonly BeanstalkAreaConfig areas;
    readonly Element[] numbers;
    readonly NextAreaPanel nextAreaPanel;
    float windowHeight;

    public TreeScroll(
        BranchPlace[] places, NextAreaPanel nextAreaPanel, BeanstalkEmergencySupplyBox box, BeanstalkTree tree, BeanstalkAreaConfig areas, WorkerDrag hand)
        : base(hand)
    {
        this.tree = tree;
        this.areas = areas;
        this.nextAreaPanel = nextAreaPanel;
        Places = places;
        Box = box;
        IsSolid = true;
        numbers = [.. Enumerable.Range(1, places.Length / 2).Select(number => Overlay(Number($"{number}").Middle()).On(Theme.Badge with { Radius = 32 }))];
        reveals = new float[areas.Data.Length];
        ClearUpTo(int.MaxValue, atOnce: true);
        Fill(this, [.. numbers, .. places, nextAreaPanel, box]);
    }

    public BranchPlace[] Places { get; }
    public BeanstalkEmergencySupplyBox Box { get; }

    /// <summary>The height on the tree that is in the middle of the window.</summary>
    float MiddleHeight => (GroundY - Area.Center.Y) / Rise;
    float GroundY => Area.Bottom - RoomBelow + Glide.Limit - Glide.Offset;

    static float HeightOf(int floor) => FirstLeaf + floor * Stalk.FloorHeight;
    static float HeightOf(Branch branch) => HeightOf(branch.Floor) + branch.BranchIndex * Stagger;
    float YOf(float height) => GroundY - height * Rise;
    bool IsInSight(int floor) => MathF.Abs(HeightOf(floor) + 2 - MiddleHeight) * Rise < windowHeight / 2 + 400;

    /// <summary>The offset at which a floor is a little below the middle.</summary>
    public float OffsetOf(int floor) => Math.Clamp(Glide.Limit - (HeightOf(floor) * Rise + RoomBelow - windowHeight * 0.42f), 0, Glide.Limit);

    /// <summary>Takes the window's height, and stays as high over the ground as it was.</summary>
    public void Fit(float height)
    {
        if (height == windowHeight) return;
        float climbed = Glide.Limit - Glide.Offset;
        windowHeight = height;
        Glide.Limit = MathF.Max(0, RoomBelow + (HeightOf(numbers.Length) + RoomAbove) * Rise - height);
        Glide.GoTo(Glide.Limit - climbed, atOnce: true);
    }

    protected override void UpdateSelf(float seconds)
    {
        Move(seconds);
        MoveClouds(seconds);
        int firstCovered = FirstCoveredFloor;
        for (int floor = 0; floor < numbers.Length; floor++) numbers[floor].IsVisible = floor < firstCovered && IsInSight(floor);
        foreach (var place in Places) place.IsVisible = numbers[place.Branch.Floor].IsVisible || Hand.Held == place.Worker;
        nextAreaPanel.Show(tree.FirstLockedArea);
        base.UpdateSelf(seconds);
    }

    protected override void ArrangeContent(Rect room)
    {
        Fit(room.Height);
        float x = room.Center.X;
        for (int floor = 0; floor < numbers.Length; floor++)
            if (numbers[floor].IsVisible) numbers[floor].Arrange(Rect.Around(new(x, YOf(HeightOf(floor) + 0.2f)), 72, 66));
        foreach (var place in Places)
        {
            if (!place.IsVisible) continue;
            float y = YOf(HeightOf(place.Branch)) + BranchPlace.Foot - BranchPlace.Tall / 2;
            place.Arrange(Rect.Around(new(x + place.Reach, y), BranchPlace.Length, BranchPlace.Tall));
        }
        Box.Arrange(Rect.Around(new(x, YOf(HeightOf(Box.Floor) + 2)), BeanstalkEmergencySupplyBox.Size, BeanstalkEmergencySupplyBox.Size));
        float covered = HeightOf(areas.GetFloorRange(tree.FirstLockedArea).First);
        nextAreaPanel.Arrange(Rect.Around(new(x, YOf(covered + 2.6f)), 700, 190));
    }
}
