/*
 * Implements the statistics that need more than one number: averages, kept as a sum and a count,
 * and a bounded list of recent values. Each record derives its displayed value on demand from what
 * it stores, so updates only change the raw numbers and hasValidData. An empty record writes
 * nothing when saved, and loading takes the absence of its keys as having no data to read. Every
 * storage key is the record's own storage key plus a suffix.
 */
using System.Globalization;
using KRT.Localization;

namespace KRT.Common;

// The record types that hold more than one number.
public partial class KRTStatistics
{
    public class AverageRecord(string key) : Record(key), ICombinableRecord<AverageRecord>
    {
        private const string SUM_KEY = "Sum", COUNT_KEY = "Count";

        public int count { get; private set; }

        public long sum { get; private set; }

        /// <summary>
        /// Empty records give 0, which also avoids dividing by a count of 0.
        /// </summary>
        public float value => hasValidData ? sum / (float)count : 0;

        /// <summary>
        /// MathF.Round takes halves to the even neighbor: an average of 2.5 gives 2, and 3.5 gives
        /// 4.
        /// </summary>
        public int intValue => (int)MathF.Round(value);

        public float Update(int value)
        {
            // One value is a batch with a count of 1. The return below uses this.value, the new
            // average, because the parameter hides the property.
            Combine(value, 1);
            return this.value;
        }

        public void Combine(long sum, int count)
        {
            if (count <= 0)
                return;
            this.sum += sum;
            this.count += count;
            hasValidData = true;
        }

        /// <summary>
        /// Adds sums and counts instead of averaging the averages, so each side weighs as much as
        /// its count. Sum 10 of 2 values and sum 20 of 3 values give 30 / 5 = 6.
        /// </summary>
        public void Combine(AverageRecord other)
        {
            if (other.hasValidData)
                Combine(other.sum, other.count);
        }

        public override void Reset() => (sum, count, hasValidData) = (0, 0, false);

        public override void SaveMyData(KRTIStorageWriter writer)
        {
            if (!hasValidData)
                return;
            writer.SetLong(GetStorageKey() + SUM_KEY, sum);
            writer.SetInt(GetStorageKey() + COUNT_KEY, count);
        }

        public override void LoadMyData(KRTIStorageReader reader)
        {
            if (!reader.HasKey(GetStorageKey() + SUM_KEY))
                return;
            sum = reader.GetLong(GetStorageKey() + SUM_KEY, 0);
            count = reader.GetInt(GetStorageKey() + COUNT_KEY, 0);
            // A missing or non-positive count leaves the record invalid, so value never divides by
            // it.
            hasValidData = count > 0;
        }

        public override string ValueString() => Format(value, "N2");

        public string DecimalValueString() => Format(value, "N0");

        public virtual string IntValueString() => intValue.ToDelimitedString();

        public override void Copy(Record source)
        {
            if (source is AverageRecord other)
                (sum, count, hasValidData) = (other.sum, other.count, other.hasValidData);
        }

        public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"StatRecord: {key} = {value}");
    }

    public sealed class AverageTimeRecord(string key) : AverageRecord(key)
    {
        public override string ValueString() => KRTLocalization.ToTimeString(intValue);
    }

    /// <summary>Keeps the most recent values, up to a limit.</summary>
    public sealed class RecentValuesRecord(string key, int maxValuesAllowed) : Record(key)
    {
        private const string VALUES_KEY = "VALUES", NUM_VALUES_SAVED_KEY = "NUM_VALUES_SAVED";

        // The oldest comes first.
        private readonly List<int> values = [];
        /// <summary>
        /// A negative limit becomes 0, which makes Trim drop each value right after it is added.
        /// </summary>
        private int maxValuesAllowed = Math.Max(0, maxValuesAllowed);

        /// <summary>The sum of the kept values.</summary>
        public int value => hasValidData ? values.Sum() : 0;

        /// <summary>
        /// The count is checked as well because RemoveLast can empty the list while hasValidData
        /// stays true.
        /// </summary>
        public float averageValue => hasValidData && values.Count > 0 ? value / (float)values.Count : 0;

        /// <summary>
        /// Ignores a limit of 0 or less and keeps the old one. A lower limit drops the oldest
        /// values at once.
        /// </summary>
        public void SetMaxValuesAllowed(int limit)
        {
            if (limit <= 0)
                return;
            maxValuesAllowed = limit;
            Trim();
        }

        /// <summary>
        /// Returns the sum after trimming. With a limit of 3 and the values 4, 5 and 6, adding 7
        /// drops the 4 and returns 18.
        /// </summary>
        public int Update(int value)
        {
            values.Add(value);
            hasValidData = true;
            Trim();
            return this.value;
        }

        public void RemoveLast()
        {
            if (values.Count > 0)
                values.RemoveAt(values.Count - 1);
        }

        /// <summary>
        /// Shifts every kept value, so the average moves by the same delta: 4 and 6 with a delta of
        /// 2 become 6 and 8, and the average goes from 5 to 7.
        /// </summary>
        public void UpdateAverageByAmount(int delta)
        {
            for (int i = 0; i < values.Count; i++)
                values[i] += delta;
        }

        public override void Reset()
        {
            values.Clear();
            hasValidData = false;
        }

        public override void SaveMyData(KRTIStorageWriter writer)
        {
            if (!hasValidData || values.Count == 0)
                return;
            writer.SetInt(GetStorageKey() + NUM_VALUES_SAVED_KEY, values.Count);
            for (int i = 0; i < values.Count; i++)
                writer.SetInt(ValueKey(i), values[i]);
        }

        public override void LoadMyData(KRTIStorageReader reader)
        {
            // The count may be corrupt, so stop at the first missing value.
            int count = reader.GetInt(GetStorageKey() + NUM_VALUES_SAVED_KEY, 0);
            for (int i = 0; i < count && reader.HasKey(ValueKey(i)); i++)
                values.Add(reader.GetInt(ValueKey(i), 0));
            hasValidData = values.Count > 0;
            // The save may hold more values than the current limit allows; the newest are kept.
            Trim();
        }

        public override string ValueString() =>
            string.Concat(values.Select(static value => value.ToString(CultureInfo.InvariantCulture) + ", "));

        public override void Copy(Record source)
        {
            // Copying a record to itself must stop here, because clearing the target would also
            // empty the source.
            if (source is not RecentValuesRecord other || other == this)
                return;
            values.Clear();
            values.AddRange(other.values);
            (maxValuesAllowed, hasValidData) = (other.maxValuesAllowed, other.hasValidData);
        }

        private string ValueKey(int index) => GetStorageKey() + VALUES_KEY + index.ToString(CultureInfo.InvariantCulture);

        private void Trim()
        {
            // The oldest values are at the front, so the excess is cut there: 5 values with a
            // limit of 3 lose the first 2.
            if (values.Count > maxValuesAllowed)
                values.RemoveRange(0, values.Count - maxValuesAllowed);
        }
    }
}
