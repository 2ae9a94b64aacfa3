using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// Sound in a fifth of its 16 bits. Each sample is guessed from the four before it; what a guess is off by is kept in
/// 3 bits, in steps that 20 samples share. One such slice is 64 bits; the channels take turns.
/// </summary>
internal static class SoundSlices
{
    private const int Length = 20;
    private const int StepKinds = 16;

    /// <summary>How many steps each 3 bits stand for; odd ones are the negatives.</summary>
    private static readonly float[] stepsOff = [0.75f, -0.75f, 2.5f, -2.5f, 4.5f, -4.5f, 7, -7];

    /// <summary>The 3 bits for each count of steps from -8 to 8.</summary>
    private static readonly byte[] codes = [7, 7, 7, 5, 5, 3, 3, 1, 0, 0, 2, 2, 4, 4, 6, 6, 6];

    private static readonly int[] steps = [.. Enumerable.Range(1, StepKinds).Select(static kind => (int)MathF.Round(MathF.Pow(kind, 2.75f)))];

    private static readonly int[] values =
        [.. steps.SelectMany(static step => stepsOff.Select(off => (int)MathF.Round(step * off, MidpointRounding.AwayFromZero)))];

    public static int Count(int samples, int channels) => (samples / channels + Length - 1) / Length * channels;

    public static ulong[] Pack(ReadOnlySpan<float> samples, int channels)
    {
        var slices = new ulong[Count(samples.Length, channels)];
        var guessers = NewGuessers(channels);
        Span<int> wanted = stackalloc int[Length];
        for (var i = 0; i < slices.Length; i++)
        {
            var first = i / channels * Length * channels + i % channels;
            var length = 0;
            for (var at = first; at < samples.Length && length < Length; at += channels)
                wanted[length++] = (int)MathF.Round(Math.Clamp(samples[at], -1, 1) * short.MaxValue);
            slices[i] = Pack(wanted[..length], ref guessers[i % channels]);
        }
        return slices;
    }

    public static void Unpack(ReadOnlySpan<ulong> slices, int channels, Span<float> samples)
    {
        var guessers = NewGuessers(channels);
        for (var i = 0; i < slices.Length; i++)
        {
            ref var guesser = ref guessers[i % channels];
            var slice = slices[i];
            var step = (int)(slice >> 60) * 8;
            var at = i / channels * Length * channels + i % channels;
            for (var shift = 57; shift >= 0 && at < samples.Length; shift -= 3, at += channels)
                samples[at] = guesser.Next(values[step + (int)(slice >> shift & 7)]) / (float)short.MaxValue;
        }
    }

    // Tries every step and keeps the one that comes closest.
    private static ulong Pack(ReadOnlySpan<int> wanted, ref Guesser guesser)
    {
        var (best, bestSlice, bestGuesser) = (long.MaxValue, 0UL, guesser);
        for (var kind = 0; kind < StepKinds; kind++)
        {
            var (trial, slice, fault) = (guesser, (ulong)kind << 60, 0L);
            for (var i = 0; i < wanted.Length && fault < best; i++)
            {
                var off = (float)(wanted[i] - trial.Guess()) / steps[kind];
                var code = codes[(int)Math.Clamp(off + MathF.CopySign(0.5f, off), -8, 8) + 8];
                slice |= (ulong)code << (57 - 3 * i);
                long miss = wanted[i] - trial.Next(values[kind * 8 + code]);
                fault += miss * miss + trial.Strain;
            }
            if (fault < best)
                (best, bestSlice, bestGuesser) = (fault, slice, trial);
        }
        guesser = bestGuesser;
        return bestSlice;
    }

    private static Guesser[] NewGuessers(int channels)
    {
        var guessers = new Guesser[channels];
        foreach (ref var guesser in guessers.AsSpan())
            guesser.Expect(-(1 << 13), 1 << 14);
        return guessers;
    }

    [InlineArray(4)]
    private struct Four
    {
        private int first;
    }

    /// <summary>Learns from every miss how much each of the last four samples says about the next.</summary>
    private struct Guesser
    {
        private Four weights;
        private Four last;

        /// <summary>Weights that have grown too large lead astray later, so they count as a fault.</summary>
        public readonly long Strain
        {
            get
            {
                var sum = 0L;
                for (var i = 0; i < 4; i++)
                    sum += (long)weights[i] * weights[i];
                var over = Math.Max(0, (sum >> 18) - 0x8ff);
                return over * over;
            }
        }

        /// <summary>How it begins: by going on as the last two samples went.</summary>
        public void Expect(int beforeLast, int last) => (weights[2], weights[3]) = (beforeLast, last);

        public readonly int Guess()
        {
            var sum = 0L;
            for (var i = 0; i < 4; i++)
                sum += (long)weights[i] * last[i];
            return (int)(sum >> 13);
        }

        public int Next(int off)
        {
            var sample = (int)Math.Clamp((long)Guess() + off, short.MinValue, short.MaxValue);
            for (var i = 0; i < 4; i++)
                weights[i] += last[i] < 0 ? -(off >> 4) : off >> 4;
            for (var i = 0; i < 3; i++)
                last[i] = last[i + 1];
            last[3] = sample;
            return sample;
        }
    }
}
