using System.Net;
using System.Net.Mail;
using System.Net.Mime;

namespace Tarvo.Game.Foundation.Unused;

public static class Mail
{
    static readonly TimeSpan LongestWait = TimeSpan.FromSeconds(20);

    /// <summary>Opens the player's mail program with a letter that is begun.</summary>
    public static bool Write(string to, string? subject = null, string? body = null)
    {
        var parts = new Dictionary<string, string?> { ["subject"] = subject, ["body"] = body }
            .Where(part => !string.IsNullOrEmpty(part.Value))
            .Select(part => KeyValuePair.Create(part.Key, (string?)Uri.EscapeDataString(part.Value!)));
        var address = "mailto:" + Uri.EscapeDataString(to).Replace("%40", "@");
        return GameEngine.Current.Browser.OpenLetter(HttpCrossUtils.CombineURL(address, parameters: parts).AbsoluteUri);
    }

    /// <summary>Sends a letter. How it went stands in the log.</summary>
    public static async Task Send(string smtpServer, int smtpPort, string mailUserName, string mailPassword, string mailTo,
        string subject, string body, string? attachmentFilePath = null)
    {
        var log = GameEngine.Current.Log;
        log.Info("Mail sending...");
        try
        {
            using var message = new MailMessage(mailUserName, mailTo, subject, body);
            if (!string.IsNullOrEmpty(attachmentFilePath)) message.Attachments.Add(Attachment(new(attachmentFilePath)));
            // Without encryption the password would go out in the clear: then nothing is sent.
            using var client = new SmtpClient(smtpServer, smtpPort)
            {
                EnableSsl = true,
                Credentials = new NetworkCredential(mailUserName, mailPassword),
            };
            using var timeout = new CancellationTokenSource(LongestWait);
            await client.SendMailAsync(message, timeout.Token);
            log.Info("Mail send !");
        }
        catch (Exception e)
        {
            log.Exception(e);
        }
    }

    static Attachment Attachment(FileInfo file)
    {
        var attachment = new Attachment(file.FullName, MediaTypeNames.Application.Octet);
        var disposition = attachment.ContentDisposition!;
        (disposition.CreationDate, disposition.ModificationDate, disposition.ReadDate) =
            (file.CreationTime, file.LastWriteTime, file.LastAccessTime);
        return attachment;
    }
}
