/*
 * Offers two ways to a letter: Write has the engine open a mailto address, while Send talks to an
 * SMTP server itself. Send catches whatever fails once it has begun, from an unreadable address to
 * a refused sign-in, so awaiting it doesn't tell whether the letter went out.
 */
using MailKit.Net.Smtp;
using MailKit.Security;
using MimeKit;

namespace Tarvo.Game.Foundation.Http;

public static class Mail
{
    /// <summary>Opens the player's mail program with a letter that is begun.</summary>
    public static bool Write(string to, string? subject = null, string? body = null)
    {
        // Values are escaped here because CombineURL joins them as they stand: the subject "A & B"
        // becomes subject=A%20%26%20B.
        var parts = new Dictionary<string, string?> { ["subject"] = subject, ["body"] = body }
            .Where(part => !string.IsNullOrEmpty(part.Value))
            .Select(part => KeyValuePair.Create(part.Key, (string?)Uri.EscapeDataString(part.Value!)));
        // Escaping also turns the "@" between name and host into %40, so that is put back.
        var address = "mailto:" + Uri.EscapeDataString(to).Replace("%40", "@");
        // The overload without a function is needed: the other would put a "/" behind the
        // recipient.
        return GameEngine.Current.OpenLetter(HttpCrossUtils.CombineURL(address, parameters: parts).AbsoluteUri);
    }

    /// <summary>Sends a letter. How it went stands in the log.</summary>
    public static async Task Send(string smtpServer, int smtpPort, string mailUserName, string mailPassword, string mailTo,
        string subject, string body, string? attachmentFilePath = null)
    {
        var log = GameEngine.Current.Log;
        log.Info("Mail sending...");
        try
        {
            var builder = new BodyBuilder { TextBody = body };
            // The file is read before connecting, so a missing one ends the attempt before the
            // server is asked.
            if (!string.IsNullOrEmpty(attachmentFilePath))
                await builder.Attachments.AddAsync(attachmentFilePath, new ContentType("application", "octet-stream"));
            using var message = new MimeMessage(
                [MailboxAddress.Parse(mailUserName)], [MailboxAddress.Parse(mailTo)], subject, builder.ToMessageBody());
            // The time-out is in milliseconds: 20 seconds.
            using var client = new SmtpClient { Timeout = 20_000 };
            // Without encryption the password would go out in the clear: then nothing is sent.
            await client.ConnectAsync(smtpServer, smtpPort,
                smtpPort == 465 ? SecureSocketOptions.SslOnConnect : SecureSocketOptions.StartTls);
            await client.AuthenticateAsync(mailUserName, mailPassword);
            await client.SendAsync(message);
            await client.DisconnectAsync(quit: true);
            log.Info("Mail send !");
        }
        catch (Exception e)
        {
            log.Exception(e);
        }
    }
}
