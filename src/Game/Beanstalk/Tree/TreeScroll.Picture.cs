using Art.Beanstalk;
using Art.Building;
using Engine.Geometry;
using Engine.World;

namespace Qel.Beanstalk;

/// <summary>How it is drawn: the sky, then the plant with its orcs and clouds as a small world of its own, then the rain.</summary>
partial class TreeScroll
{
    const float LooksDown = 0.4f, RevealSeconds = 3, SkyBand = 20;
    static readonly Color rain = new(0xC8, 0xD8, 0xFF, 0x70);
    readonly Scenery scenery = new(new Sea(1, (_, _) => 0)) { IsSeenFromAbove = false };
    readonly Picture star = Icons.Get("star");
    /// <summary>How far the clouds of each area have moved aside, from 0 to 1.</summary>
    readonly float[] reveals;
    View? view;
    float time;
    int clearedAreas;

    int FirstCoveredFloor
    {
        get
        {
            for (int area = 0; area < reveals.Length; area++)
                if (reveals[area] < 0.3f) return areas.GetFloorRange(area).First;
            return numbers.Length;
        }
    }

    /// <summary>Sends away the clouds up to an area, as far as they are open.</summary>
    public void ClearUpTo(int area, bool atOnce = false)
    {
        clearedAreas = Math.Min(area, (tree.FirstLockedArea < 0 ? reveals.Length : tree.FirstLockedArea) - 1) + 1;
        if (atOnce) Array.Fill(reveals, 1, 0, clearedAreas);
    }

    void MoveClouds(float seconds)
    {
        time += seconds;
        for (int area = 0; area < clearedAreas; area++) reveals[area] = MathF.Min(1, reveals[area] + seconds / RevealSeconds);
    }

    protected override void DrawSelf(ICanvas canvas)
    {
        DrawSky(canvas);
        if (view == null || view.Camera.Screen != Area.Size)
        {
            view = new(scenery, new Camera(default, default, size: ReferenceCanvas.Height / (2 * Unit)));
            view.Camera.Update(0, Area.Size);
        }
        view.Time = time;
        scenery.Clear();
        var ground = Matrix4x4.CreateTranslation(0, -MiddleHeight, 0) * Matrix4x4.CreateRotationX(LooksDown - Camera.Pitch);
        Heights.Draw(view, ground, MiddleHeight);
        DrawPlant(view, ground);
        DrawCover(view, ground);
        canvas.World(Area, view);
        DrawRain(canvas);
        base.DrawSelf(canvas);
    }

    void DrawPlant(View view, in Matrix4x4 ground)
    {
        for (int floor = 0; floor <= numbers.Length; floor++)
        {
            var foot = Matrix4x4.CreateRotationY(floor * MathF.PI) * Matrix4x4.CreateTranslation(0, floor * Stalk.FloorHeight, 0) * ground;
            if (IsInSight(floor) || IsInSight(floor - 1)) view.Draw(Stalk.Stem, foot);
        }
        view.Draw(Stalk.Tip, Matrix4x4.CreateTranslation(0, (numbers.Length + 1) * Stalk.FloorHeight, 0) * ground);
        foreach (var place in Places)
            if (place.IsVisible) place.Draw(view, Matrix4x4.CreateTranslation(0, HeightOf(place.Branch), 0) * ground);
    }

    void DrawCover(View view, in Matrix4x4 ground)
    {
        for (int area = 0; area < reveals.Length; area++)
        {
            var (first, last) = areas.GetFloorRange(area);
            float aside = Ease.InQuad(reveals[area]) * 24;
            for (int puff = 4 * first; puff < 4 * (last + 1) && reveals[area] < 1; puff++)
            {
                if (!IsInSight(puff / 4)) continue;
                float x = (puff % 2 * 2 - 1) * (1.9f + 0.7f * MathF.Sin(puff * 1.7f + time * 0.4f) + aside);
                var at = new Vector3(x, FirstLeaf + 2.9f + puff * Stalk.FloorHeight / 4, 2.5f + puff % 3 * 0.3f);
                Heights.DrawCloud(view, Matrix4x4.CreateScale(1.05f + 0.2f * MathF.Sin(puff * 2.9f)) * Matrix4x4.CreateTranslation(at) * ground);
            }
        }
    }

    void DrawSky(ICanvas canvas)
    {
        for (float y = Area.Y; y < Area.Bottom; y += SkyBand) canvas.Fill(new(Area.X, y, Area.Width, SkyBand + 2), Heights.SkyAt((GroundY - y) / Rise));
        for (int number = 0; number < 140; number++)
        {
            var at = new Vector2(Make.Scatter(number, 1) * Area.Width, YOf(Heights.NightFoot + 36 * MathF.Sqrt(Make.Scatter(number, 2))));
            if (!Area.Contains(at)) continue;
            float size = 0.4f + 0.6f * Make.Scatter(number, 3);
            canvas.PushPose(new(at) { Opacity = 0.65f + 0.35f * MathF.Sin(time * 2 + number), Scale = new(size) });
            canvas.Picture(Rect.Around(at, 34, 34), star, new(Shape: 0xFFF3C0));
            canvas.PopPose();
        }
    }

    void DrawRain(ICanvas canvas)
    {
        for (int number = 0; number < 260; number++)
        {
            float height = float.Lerp(Heights.StormTop - 4, Heights.StormFoot - 2, (Make.Scatter(number, 4) + time * 0.5f) % 1);
            var at = new Vector2(Make.Scatter(number, 5) * Area.Width, YOf(height));
            if (Area.Contains(at)) canvas.Fill(new(at.X, at.Y, 4, 46), rain);
        }
    }
}
