using Engine.Geometry;
using Engine.World;

namespace Qel.Ui;

/// <summary>The backdrop of screens that float high over the sea: drifting clouds or stars, and two banks of cloud below.</summary>
sealed class Sky : Element
{
    const float DriftSpeed = 0.03f; // of its own width in a second
    const float BankCloud = 760, BankStep = 470, StarSize = 36;
    const int Stars = 60;
    /// <summary>Where each begins and how high it is, in parts of the screen, and its width.</summary>
    static readonly (Vector2 At, float Width)[] clouds =
        [(new(0.1f, 0.3f), 420), (new(0.75f, 0.46f), 560), (new(0.35f, 0.68f), 700), (new(0.95f, 0.86f), 620), (new(0.2f, 0.97f), 860)];
    static readonly Picture cloud = Icons.Get("cloud"), star = Icons.Get("twinkle");
    Color far, near;
    bool isNight;
    float time;

    public Sky Night(Color top, Color bottom) => Paint(top, bottom, bottom.Towards(0xC9A8FF, 0.3f), isNight: true);

    /// <summary>Paints the sky in the light of a world.</summary>
    public Sky Over(Mood mood) => mood.IsDaylight ? Paint(mood.Water, mood.Fog, 0xFFFFFF, isNight: false) : Night(mood.Water, mood.Fog);

    Sky Paint(Color top, Color bottom, Color clouds, bool isNight)
    {
        Background = new(0, top, bottom);
        far = bottom.Towards(clouds, 0.45f);
        near = clouds;
        this.isNight = isNight;
        return this;
    }

    protected override void UpdateSelf(float seconds) => time += seconds;

    protected override void DrawSelf(ICanvas canvas)
    {
        base.DrawSelf(canvas);
        if (isNight) DrawStars(canvas);
        else DrawClouds(canvas, Area with { Height = Area.Height * 0.62f }, time, opacity: 0.3f);
        DrawBank(canvas, far, height: 250, way: 170 + time * 9);
        DrawBank(canvas, near, height: 90, way: time * 22);
    }

    /// <summary>A few that drift from left to right, and come round again.</summary>
    public static void DrawClouds(ICanvas canvas, Rect sky, float time, float opacity)
    {
        foreach (var (at, width) in clouds)
        {
            float way = sky.Width + width;
            float x = (at.X * way + time * DriftSpeed * width) % way - width / 2;
            var place = new Vector2(sky.X + x, sky.Y + at.Y * sky.Height);
            canvas.PushPose(new(place) { Opacity = opacity });
            canvas.Picture(Rect.Around(place, width, width / 2), cloud);
            canvas.PopPose();
        }
    }

    /// <param name="height">How high the bank is over the lower edge, where it is lowest.</param>
    /// <param name="way">How far it has drifted.</param>
    void DrawBank(ICanvas canvas, Color color, float height, float way)
    {
        float top = Area.Bottom - height;
        canvas.Fill(new(Area.X, top, Area.Width, height), color);
        for (int number = -(int)(way / BankStep) - 2; number * BankStep + way < Area.Width + BankCloud / 2; number++)
        {
            var place = new Vector2(Area.X + number * BankStep + way, top + 45 * MathF.Sin(number * 2.3f + height) - 20);
            canvas.Picture(Rect.Around(place, BankCloud, BankCloud / 2), cloud, new(Shape: color));
        }
    }

    void DrawStars(ICanvas canvas)
    {
        for (int i = 1; i <= Stars; i++)
        {
            var share = new Vector2(i * i * 0.137f % 1, i * 0.618f % 1 * 0.8f); // scattered, without chance
            var place = new Vector2(Area.X, Area.Y) + share * Area.Size;
            canvas.PushPose(new(place) { Scale = new(0.4f + i % 4 * 0.2f), Opacity = 0.55f + 0.4f * MathF.Sin(time * 1.4f + i * 1.9f) });
            canvas.Picture(Rect.Around(place, StarSize, StarSize), star);
            canvas.PopPose();
        }
    }
}
