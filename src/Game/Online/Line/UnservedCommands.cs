/*
 * Builds requests for the server's time, redeem codes and the mailbox. Each constructor fills its
 * message, and the inherited SendCommand posts it and parses the reply as the type named here. The
 * texts and numbers go into the message unchecked, so any limits on them are up to the caller and
 * the server.
 */
using Protocol;

namespace Qel.Online;

// The rest of the protocol. The game sends none of these, and its server answers them with FAIL.

sealed class GetServerTimeCommand() : HttpCommands<GetServerTimeResponse>(CmdId.GetServerTime,
    new GetServerTimeRequest { Platform = GUtils.CurrentPlatformToString() });

/// <summary>
/// Passing Failed makes a missing reply end with -3 instead of the default 902, as in the mailbox
/// commands below; a reply that cannot be parsed is still Garbled, -2.
/// </summary>
sealed class ClaimRedeemCodeCommand(string redeemCode) : HttpCommands<ClaimRedeemCodeResponse>(CmdId.ClaimRedeemCode,
    new ClaimRedeemCodeRequest { RedeemCode = redeemCode, Platform = GUtils.CurrentPlatformToString() }, CommandCode.Failed);

sealed class MailboxFetchNewMail(string userId) : HttpCommands<FetchNewMailResponse>(CmdId.MailBoxFetchNewMails,
    new FetchNewMailRequest { UserId = userId }, CommandCode.Failed);

/// <summary>
/// Start and limit are sent as given, even if zero or negative.
/// </summary>
sealed class GetMailboxCommand(string userId, int startIdx, int limit) : HttpCommands<GetMailboxResponse>(CmdId.MailBoxGet,
    new GetMailboxRequest { UserId = userId, Start = startIdx, Limit = limit }, CommandCode.Failed);

sealed class CountMailboxCommand(string userId) : HttpCommands<CountMailboxResponse>(CmdId.MailBoxCount,
    new CountMailboxRequest { UserId = userId }, CommandCode.Failed);

/// <summary>
/// The ids travel as one text, which is neither split nor checked here; the same holds for the
/// three commands that follow.
/// </summary>
sealed class ReadMailCommand(string userId, string mailDbIds) : HttpCommands<ReadMailResponse>(CmdId.MailBoxRead,
    new ReadMailRequest { UserId = userId, MailIds = mailDbIds }, CommandCode.Failed);

sealed class CollectMailRewardCommand(string userId, string mailDbIds) : HttpCommands<CollectRwMailResponse>(CmdId.MailBoxRewardCollected,
    new CollectRwMailRequest { UserId = userId, MailIds = mailDbIds }, CommandCode.Failed);

sealed class VisitMailLinkCommand(string userId, string mailDbIds) : HttpCommands<VisitMailLinkResponse>(CmdId.MailBoxLinkVisited,
    new VisitMailLinkRequest { UserId = userId, MailIds = mailDbIds }, CommandCode.Failed);

sealed class DeleteMailCommand(string userId, string mailDbIds) : HttpCommands<DeleteMailResponse>(CmdId.MailBoxItemDeleted,
    new DeleteMailRequest { UserId = userId, MailIds = mailDbIds }, CommandCode.Failed);
