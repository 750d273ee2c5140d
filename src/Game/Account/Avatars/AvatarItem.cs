using Engine.Geometry;

namespace Qel.Account;

/// <summary>One face in the chooser: worn, picked, new, or still to be earned.</summary>
sealed class AvatarItem : Button
{
    const float Size = 228;
    static readonly Color shade = new(0x2E, 0x1D, 0x38, 0xA8);
    readonly Element locked, checkmark = Icon("check", 84).At(Align.End, Align.End);
    bool isNew;

    public AvatarItem(AvatarConfig avatars, int id, Action<AvatarItem> clicked)
    {
        ID = id;
        Clicked = () => clicked(this);
        Padding = new(15, 12, 15, 18);
        locked = Overlay(Icon("lock", 84).At(Align.End, Align.End).WithMargin(0, 0, -12, -12)).On(new(42, shade, shade)).WithMargin(6, 6);
        var face = Overlay(new AvatarDisplay(avatars, Size).SetAvatar(id), locked, checkmark, new Badge(() => isNew ? 1 : 0, hasNumber: false));
        Fill(this, face.Centered()).WithId(IdOf(id));
    }

    public int ID { get; }

    public static string IdOf(int avatar) => $"Avatar{avatar}";

    public void Refresh(AvatarData data, bool isWorn, bool isPicked)
    {
        isNew = data is { HasUnlocked: true, HasSelected: false };
        locked.IsVisible = !data.HasUnlocked;
        checkmark.IsVisible = isWorn;
        Background = isPicked ? Theme.OwnRow : Theme.Row;
    }
}
