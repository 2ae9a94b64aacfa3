using Amazon.Runtime;
using Amazon.S3;

namespace Game;

/// <summary>Makes clients for object storages that speak the common protocol, whoever runs them, and keeps what they bring.</summary>
internal static class StorageClient
{
    private const int BlockSize = 4096;

    private sealed class Connections : HttpClientFactory
    {
        public override HttpClient CreateHttpClient(IClientConfig clientConfig) => new(HttpFactory.MakeHandler()) { Timeout = HttpFactory.AnswerTime };
    }

    /// <param name="host">With or without a protocol; without one the line is encrypted.</param>
    public static IAmazonS3 Make(string host, string keyId, string secretKey) => new AmazonS3Client(new BasicAWSCredentials(keyId, secretKey), new AmazonS3Config
    {
        ServiceURL = host.Contains("://") ? host : "https://" + host,
        ForcePathStyle = true,
        HttpClientFactory = new Connections(),
        // Others than the protocol's inventor don't send the checksums that are asked for by default.
        RequestChecksumCalculation = RequestChecksumCalculation.WHEN_REQUIRED,
        ResponseChecksumValidation = ResponseChecksumValidation.WHEN_REQUIRED,
    });

    /// <summary>For workers. The file is there whole or not at all.</summary>
    public static void Save(Stream content, string path) => SafeFile.Write(path, file =>
    {
        var block = new byte[BlockSize];
        for (var count = HttpFactory.Read(content, block); count > 0; count = HttpFactory.Read(content, block))
            file.Write(block, 0, count);
    });
}
