using Art.Battle;
using Engine.Geometry;
using Qel.App;
using Qel.Data;

namespace Qel.Battle;

/// <summary>
/// Looks along the lane. It shows the whole of a wave while there is somebody to land, and comes closer to the fight when the boat is empty.
/// The player can drag it along an island of several waves.
/// </summary>
sealed class PveCameraManager : Component, IWorldHand
{
    const float MoveSeconds = 1.5f, FollowSpeed = 1.3f, Lead = 3.5f, Calming = 5;
    /// <summary>Where it looks in a stretch, and how much of the world must fit across and up the screen, from afar and from close by.</summary>
    const float WaveMiddle = 17.7f;
    static readonly Vector2 wholeWave = new(19, 31), closeUp = new(17, 17);
    [Inject] readonly WorldFrame frame = null!;
    [Inject] readonly Expedition expedition = null!;
    [Inject] readonly BattleManager battle = null!;
    [Inject] readonly UnitSpawner spawner = null!;
    Tween? move;
    float focus, closeness, tremor, grabbed;
    bool isScrollEnabled, wasDragged;

    float CurrentPlacement => battle.LevelController.CurrentWaveData.Start + WaveMiddle;
    float LastPlacement => battle.LevelController.Waves[^1].Start + WaveMiddle;
    public bool IsMoving => move is { IsPlaying: true };

    protected override void Wake()
    {
        focus = LastPlacement + Lane.Fort - WaveMiddle;
        closeness = 1;
    }

    protected override void Start()
    {
        frame.Camera.IsLed = () => true;
        frame.World.Hand = this;
        spawner.Selected.Subscribe(OnSelect).UntilDestroyed(this);
        spawner.OnSpawned += _ => wasDragged = false;
    }

    /// <summary>A look at the fort, then back to the beach.</summary>
    public Tween PlayCutscene() => Move(expedition.Flight, share => Ease.InOutSine(Math.Clamp(share * 1.25f - 0.25f, 0, 1)));

    public Tween MoveToCurrentWave() => Move(MoveSeconds, Ease.InOutSine);

    /// <param name="strength">In units of the world.</param>
    public void Shake(float strength) => tremor = MathF.Max(tremor, strength);

    Tween Move(float seconds, Func<float, float> shape)
    {
        move?.Kill();
        isScrollEnabled = true;
        wasDragged = false;
        var from = focus;
        var near = closeness;
        return move = Play(new FreeTween(share =>
        {
            focus = float.Lerp(from, CurrentPlacement, shape(share));
            closeness = near * (1 - shape(share));
        }, seconds));
    }

    void OnSelect(WarriorType kind)
    {
        if (!battle.TakesOrders) return;
        if (wasDragged && kind == WarriorType.None) MoveToCurrentWave();
        isScrollEnabled = kind != WarriorType.None;
    }

    protected override void Update(float seconds)
    {
        tremor *= MathF.Exp(-Calming * seconds);
        if (IsMoving || wasDragged) return;
        if (battle.Phase.Value == BattlePhase.Won) Approach(LastPlacement + Lane.Fort - WaveMiddle - 1, 1, seconds);
        else if (battle.IsBattleStarted && spawner is { Waiting: 0, IsFreeSpawn: false } && FindFront() is { } front) Approach(front + Lead, 1, seconds);
        else if (battle.TakesOrders) Approach(CurrentPlacement, 0, seconds);
    }

    void Approach(float place, float near, float seconds)
    {
        focus = Ease.Approach(focus, place, FollowSpeed, seconds);
        closeness = Ease.Approach(closeness, near, FollowSpeed, seconds);
    }

    /// <summary>Between the middle of the army and its foremost orc.</summary>
    float? FindFront()
    {
        float sum = 0, foremost = 0;
        int count = 0;
        foreach (var unit in spawner.SpawnedUnits)
        {
            if (!unit.IsActive) continue;
            sum += unit.Transform.Position.Z;
            foremost = MathF.Max(foremost, unit.Transform.Position.Z);
            count++;
        }
        return count == 0 ? null : (sum / count + foremost) / 2;
    }

    protected override void LateUpdate(float seconds)
    {
        var camera = frame.Camera;
        var screen = Game.Screen.Size;
        float tray = ReferenceCanvas.IsWide(screen) ? 0 : UnitSelectionPanel.TrayHeight;
        var fit = (screen - new Vector2(0, 2 * tray)) / Vector2.Lerp(wholeWave, closeUp, closeness);
        camera.Show(camera.Magnification * ReferenceCanvas.Height / (2 * MathF.Min(fit.X, fit.Y)));
        float time = (float)Game.InterfaceClock.Now, shake = seconds > 0 ? tremor : 0;
        camera.Show(expedition.Field.ToWorld(new(shake * MathF.Sin(time * 47), 0, focus + shake * MathF.Sin(time * 61))));
    }

    bool IWorldHand.Grab(Ray pointer)
    {
        grabbed = expedition.Field.Under(pointer).Z;
        return isScrollEnabled && battle is { TakesOrders: true, LevelController.TotalWaves: > 1 } && !IsMoving && !spawner.IsAimedAtBeach(pointer);
    }

    void IWorldHand.Carry(Vector2 at)
    {
        if (frame.World.RayAt(at) is not { } ray || IsMoving) return;
        wasDragged = true;
        focus = Math.Clamp(focus + grabbed - expedition.Field.Under(ray).Z, MathF.Min(focus, WaveMiddle), MathF.Max(focus, LastPlacement));
        LateUpdate(0); // the next move of the pointer counts from here
    }

    void IWorldHand.Drop(Vector2? at) { }
}
