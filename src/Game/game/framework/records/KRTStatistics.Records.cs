/*
 * Defines the base of all statistic records and the variants that keep a single integer: a plain
 * value, a running total, and a minimum or maximum. KRTStatistics finds records by key and drives
 * their loading, saving and resetting through the abstract methods. Single-number records share
 * one raw field and SetValue, which also marks them as valid. Minimum and maximum records mark
 * emptiness in the raw field itself with an extreme integer, which the public value shows as 0.
 * The time variants change only the display text.
 */
using System.Globalization;
using KRT.Localization;

namespace KRT.Common;

// The record types that hold one number.
public partial class KRTStatistics
{
    /// <summary>One statistic, counted or measured over many games. It has no valid data until its first update.</summary>
    public abstract class Record(string key)
    {
        private const string KEY_PREFIX = "KRTStat.";

        /// <summary>
        /// Identifies the record in KRTStatistics and forms part of its storage key, so changing it
        /// detaches the record from its saved data.
        /// </summary>
        public string key { get; } = key;

        public bool hasValidData { get; protected set; }

        public string GetStorageKey() => KEY_PREFIX + key;

        public abstract void Reset();

        public abstract void SaveMyData(KRTIStorageWriter writer);

        public abstract void LoadMyData(KRTIStorageReader reader);

        /// <summary>The value, formatted for display.</summary>
        public abstract string ValueString();

        /// <summary>Copies the value of a record of the same type.</summary>
        public abstract void Copy(Record source);

        protected static string Format(float value, string format) =>
            value.ToString(format, KRTLocalization.currentCulture ?? CultureInfo.CurrentCulture);
    }

    public abstract class SingleIntRecord(string key) : Record(key)
    {
        private int _value;

        /// <summary>The raw value of an empty record. Minimum and maximum records use a sentinel.</summary>
        protected virtual int Unset => 0;

        /// <summary>
        /// Hides the sentinel from callers: an empty minimum record holds int.MaxValue but reads as
        /// 0. Comparisons must therefore use RawValue or check hasValidData.
        /// </summary>
        public int value => IsSentinel(_value) ? 0 : _value;

        protected int RawValue => _value;

        public void SetValue(int value)
        {
            _value = value;
            hasValidData = true;
        }

        public override void Reset()
        {
            _value = Unset;
            hasValidData = false;
        }

        /// <summary>
        /// Writes the raw value even for an empty record. For a minimum or maximum that is the
        /// sentinel, which loading recognizes as no data.
        /// </summary>
        public override void SaveMyData(KRTIStorageWriter writer) => writer.SetInt(GetStorageKey(), _value);

        public override void LoadMyData(KRTIStorageReader reader)
        {
            if (!reader.HasKey(GetStorageKey()))
                return;
            _value = reader.GetInt(GetStorageKey(), 0);
            hasValidData = !IsSentinel(_value);
        }

        public override string ValueString() => value.ToDelimitedString();

        public override void Copy(Record source)
        {
            // Copies the raw field, so an empty minimum or maximum passes on its sentinel and not
            // a 0 that would look like a result.
            if (source is SingleIntRecord other)
                (_value, hasValidData) = (other._value, other.hasValidData);
        }

        public override string ToString() => $"StatRecord: {key} = {value}";

        private static bool IsSentinel(int value) => value is int.MinValue or int.MaxValue;
    }

    /// <summary>A record that can merge another of its type into itself.</summary>
    public interface ICombinableRecord<in T> where T : Record
    {
        /// <summary>
        /// T is contravariant, so the implementation in MinMaxRecord also serves as an
        /// ICombinableRecord of MaximumRecord or MinimumRecord.
        /// </summary>
        void Combine(T other);
    }

    /// <summary>A value that is set, such as a streak.</summary>
    public class IntRecord(string key) : SingleIntRecord(key)
    {
        public void Update(int value) => SetValue(value);
    }

    /// <summary>A running total.</summary>
    public class CumulativeRecord(string key) : SingleIntRecord(key), ICombinableRecord<CumulativeRecord>
    {
        public int Update(int increment)
        {
            // A total of 5 with an increment of 3 stores and returns 8. Even an increment of 0
            // makes the record valid.
            SetValue(value + increment);
            return value;
        }

        public void Combine(CumulativeRecord other)
        {
            // Skipping an empty record keeps this one from becoming valid just by adding 0.
            if (other.hasValidData)
                SetValue(other.value + value);
        }
    }

    public sealed class CumulativeTimeRecord(string key) : CumulativeRecord(key)
    {
        public override string ValueString() => KRTLocalization.ToTimeString(value);
    }

    /// <summary>The minimum or maximum value so far.</summary>
    public abstract class MinMaxRecord : SingleIntRecord, ICombinableRecord<MinMaxRecord>
    {
        /// <summary>
        /// Puts the sentinel in place from the start. Without it, an untouched record would save a
        /// raw 0 and load it as a real result. Reset calls the overridden Unset during
        /// construction, so overrides must not rely on fields set in a derived constructor.
        /// </summary>
        protected MinMaxRecord(string key) : base(key) => Reset();

        /// <summary>Returns whether the value is a new record.</summary>
        public bool Update(int value)
        {
            // The first value counts as a record, and after that only a strictly better one does.
            // With a maximum of 10, another 10 returns false and 11 returns true.
            bool isBroken = !hasValidData || IsBetter(value, RawValue);
            if (isBroken)
                SetValue(value);
            return isBroken;
        }

        public void Combine(MinMaxRecord other)
        {
            // Goes through Update, so the better value stays: a minimum of 40 combined with 35
            // becomes 35. An empty record is skipped, because its value reads as 0 and could win.
            if (other.hasValidData)
                Update(other.value);
        }

        protected abstract bool IsBetter(int value, int than);
    }

    public class MaximumRecord(string key) : MinMaxRecord(key)
    {
        protected override int Unset => int.MinValue;

        protected override bool IsBetter(int value, int than) => value > than;
    }

    public sealed class MaximumTimeRecord(string key) : MaximumRecord(key)
    {
        public override string ValueString() => KRTLocalization.ToTimeString(value);
    }

    public class MinimumRecord(string key) : MinMaxRecord(key)
    {
        protected override int Unset => int.MaxValue;

        protected override bool IsBetter(int value, int than) => value < than;
    }

    public sealed class MinimumTimeRecord(string key) : MinimumRecord(key)
    {
        public override string ValueString() => KRTLocalization.ToTimeString(value);
    }
}
