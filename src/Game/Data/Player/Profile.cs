using static Qel.Data.PreferenceKey;

namespace Qel.Data;

/// <summary>Who the player is to others.</summary>
partial class UserData
{
    public Subject<Unit> OnUsernameChanged { get; } = new();
    public Subject<Unit> OnAvatarChanged { get; } = new();

    public string Username
    {
        get => values.Get(USERNAME, userDataConfig.DefaultUsername);
        set
        {
            values.Set(USERNAME, value);
            values.Set(HAS_CHANGED_USERNAME, true);
            OnUsernameChanged.OnNext(default);
        }
    }

    /// <summary>The player has chosen a name.</summary>
    public bool HasChangedUsername => values.Get(HAS_CHANGED_USERNAME, false);

    public int CurrentAvatar { get => values.Get(CURRENT_AVATAR, 0); set => values.Set(CURRENT_AVATAR, value, OnAvatarChanged); }

    /// <summary>The player's account, once he has signed in.</summary>
    public string UserId { get => values.Get(USER_ID, "default-user"); set => values.Set(USER_ID, value); }
    /// <summary>The address of the server on which he has signed in.</summary>
    public string AccountServer { get => values.Get(ACCOUNT_SERVER, ""); set => values.Set(ACCOUNT_SERVER, value); }
    public string LeaderboardId { get => values.Get(LEADERBOARD_ID, ""); set => values.Set(LEADERBOARD_ID, value); }
    public bool HASLOGIN { get => IsOne(HAS_LOGIN); set => values.Set(HAS_LOGIN, value); }
    /// <summary>The gems for signing in were given.</summary>
    public bool HasBonusGemLogin { get => IsOne(BONUS_GEM_LOGIN); set => values.Set(BONUS_GEM_LOGIN, value); }
}
