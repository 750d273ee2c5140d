namespace Qel.Account;

/// <summary>A player's face in its frame. An id that nobody knows, as from a leaderboard, shows the nearest one.</summary>
sealed class AvatarDisplay : Element
{
    readonly AvatarConfig avatars;
    readonly Image icon = new(null), frame = new(null);

    public AvatarDisplay(AvatarConfig avatars, float size)
    {
        this.avatars = avatars;
        Fill(this, icon.WithMargin(size * 0.05f, size * 0.05f), frame).Wide(size).High(size);
    }

    public AvatarDisplay SetAvatar(int id)
    {
        icon.Picture = Icons.Get(avatars.GetAvatarIcon(id));
        frame.Picture = Icons.Get(avatars.GetAvatarFrame(id));
        return this;
    }
}
